/*
 * Contains the four question pages of the questionnaire, each a list of options in which one can
 * be selected. The pages keep no state: the selected value and its setter come in as props, and a
 * press passes the new value straight to the setter. `LanguageOnboarding` spreads the same set of
 * answers into whichever page is shown, so the prop names here must match the names in the
 * onboarding store.
 */
import { StyleSheet, View } from 'react-native'
import { LEVELS, type Level } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { LEVEL_ICONS } from '../controls/icons/LevelIcons'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { DAILY_GOALS, GOALS, TARGET_AREAS } from './answers'
import { StepLayout } from './StepLayout'

/**
 * `null` means that nothing is chosen yet. No option is then selected, and the continue button
 * stays disabled.
 */
type LevelSelectorProps = {
  selectedLanguage: string | null
  selectedLevel: Level | null
  setSelectedLevel: (level: Level) => void
}

/**
 * This page uses "scroll", so its list starts at the top, whereas the other three pages centre
 * their options.
 */
export function LevelSelector({ selectedLanguage, selectedLevel, setSelectedLevel }: LevelSelectorProps) {
  const { t, getLanguageInSentence } = useLocalization()
  return (
    <StepLayout
      type="scroll"
      title={t('onboarding.step2.title', { language: getLanguageInSentence(selectedLanguage ?? '') })}
    >
      <LevelOptions selectedLevel={selectedLevel} onSelect={setSelectedLevel} />
    </StepLayout>
  )
}

/**
 * Accepts `undefined` as well as `null`, so a caller may pass a level that isn't known yet.
 * Neither matches an option.
 */
type LevelOptionsProps = { selectedLevel: Level | null | undefined; onSelect: (level: Level) => void }

/**
 * Has no title or layout of its own, so it can be used outside the questionnaire too. It returns a
 * bare array, which leaves the spacing between the options to the parent.
 */
export function LevelOptions({ selectedLevel, onSelect }: LevelOptionsProps) {
  const { t } = useLocalization()
  return LEVELS.map((level) => {
    // The capital letter is needed: JSX would take a lower-case name for a built-in element and
    // not for this variable.
    const Badge = LEVEL_ICONS[level]
    return (
      <SurveyOption
        key={level}
        selected={level === selectedLevel}
        onPress={() => onSelect(level)}
        image={<Badge width={40} height={40} />}
      >
        <View style={styles.level}>
          <SurveyText type="bigMedium">
            {t('settings.level.displayWithName', { level, name: t(`settings.level.${level}`) })}
          </SurveyText>
          <SurveyText type="small">{t(`settings.level.${level}.description`)}</SurveyText>
        </View>
      </SurveyOption>
    )
  })
}

type GoalSelectorProps = {
  selectedLanguage: string | null
  selectedGoal: string | null
  setSelectedGoal: (goal: string) => void
}

/**
 * Stores `value` and not the translated label, so the answer doesn't depend on the language of the
 * app.
 */
export function GoalSelector({ selectedLanguage, selectedGoal, setSelectedGoal }: GoalSelectorProps) {
  const { t, getLanguageInSentence } = useLocalization()
  return (
    <StepLayout
      type="center"
      title={t('onboarding.step3.title', { language: getLanguageInSentence(selectedLanguage ?? '') })}
    >
      {GOALS.map(({ value, emoji, label }) => (
        <SurveyOption key={value} selected={value === selectedGoal} onPress={() => setSelectedGoal(value)}>
          <SurveyText>
            {emoji} {t(label)}
          </SurveyText>
        </SurveyOption>
      ))}
    </StepLayout>
  )
}

/**
 * The type is a plain `string`, so the compiler doesn't check that a stored goal is one of
 * `DAILY_GOALS`. An unknown one selects nothing.
 */
type DailyLearningGoalSelectorProps = {
  selectedDailyLearningGoal: string | null
  setSelectedDailyLearningGoal: (goal: string) => void
}

export function DailyLearningGoalSelector({
  selectedDailyLearningGoal,
  setSelectedDailyLearningGoal,
}: DailyLearningGoalSelectorProps) {
  const { t } = useLocalization()
  // One value supplies the React key, the comparison, the stored answer and both texts of an
  // option.
  return (
    <StepLayout type="center" title={t('onboarding.step5.title')}>
      {DAILY_GOALS.map((goal) => (
        <SurveyOption
          key={goal}
          selected={goal === selectedDailyLearningGoal}
          onPress={() => setSelectedDailyLearningGoal(goal)}
        >
          <View style={styles.daily}>
            <SurveyText>{t(`onboarding.step5.goals.${goal}`)}</SurveyText>
            <SurveyText type="caption">{t(`onboarding.step5.goalNames.${goal}`)}</SurveyText>
          </View>
        </SurveyOption>
      ))}
    </StepLayout>
  )
}

type TargetAreaSelectorProps = { selectedTargetArea: string | null; setSelectedTargetArea: (area: string) => void }

/**
 * Works like `GoalSelector`, but the title doesn't name the language, so `selectedLanguage` isn't
 * among the props even though the questionnaire passes it.
 */
export function TargetAreaSelector({ selectedTargetArea, setSelectedTargetArea }: TargetAreaSelectorProps) {
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.step6.title')}>
      {TARGET_AREAS.map(({ value, emoji, label }) => (
        <SurveyOption key={value} selected={value === selectedTargetArea} onPress={() => setSelectedTargetArea(value)}>
          <SurveyText>
            {emoji} {t(label)}
          </SurveyText>
        </SurveyOption>
      ))}
    </StepLayout>
  )
}

/**
 * `flex: 1` makes both fill the width of the option. In `daily`, that is what lets `space-between`
 * move the caption to the far side, and `flex-end` lines up the bottom edges of the two texts.
 */
const styles = StyleSheet.create({
  level: { flex: 1, gap: 2 },
  daily: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
})
