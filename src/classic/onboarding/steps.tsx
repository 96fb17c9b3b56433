/*
 * Defines the sequence of the onboarding and which page belongs to which step. `OnboardingScreen`
 * keeps one of the numbers as its state, looks up the page, passes it the whole answer store as
 * props, and disables "Continue" while the required answer is empty. It moves by adding or
 * subtracting 1, so the numbers must stay consecutive. They also set the progress in the header,
 * which is full at `STEP.name`.
 */
import type { ComponentType } from 'react'
import type { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/icons/LanguageIcon'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { StepLayout } from '../questionnaire/StepLayout'
import { DailyLearningGoalSelector, GoalSelector, LevelSelector, TargetAreaSelector } from '../questionnaire/selectors'
import { ConfidenceGraph, SpeedGraph } from './graphs'
import { AchievementsPage, RatingPage } from './persuasion'

/**
 * The whole state of the store, setters included, which is how a page can both show and change an
 * answer through its props.
 */
type Answers = ReturnType<typeof useUserOnboardingData.getState>

type Step = {
  Page: ComponentType<Answers>
  /** The answer that the learner must give to continue. */
  answer?: keyof Answers
}

/** The steps in their order. Analytics events contain these numbers. */
export const STEP = {
  welcome: 0,
  language: 1,
  level: 2,
  goal: 3,
  confidence: 4,
  dailyGoal: 5,
  targetArea: 6,
  learnFaster: 7,
  achievements: 8,
  rating: 9,
  notifications: 10,
  name: 11,
  account: 12,
}

/** `OnboardingScreen` renders the steps that are missing here. */
export const STEPS: Record<number, Step> = {
  [STEP.language]: { Page: Step1, answer: 'selectedLanguage' },
  [STEP.level]: { Page: LevelSelector, answer: 'selectedLevel' },
  [STEP.goal]: { Page: GoalSelector, answer: 'selectedGoal' },
  [STEP.confidence]: { Page: Step4 },
  [STEP.dailyGoal]: { Page: DailyLearningGoalSelector, answer: 'selectedDailyLearningGoal' },
  [STEP.targetArea]: { Page: TargetAreaSelector, answer: 'selectedTargetArea' },
  [STEP.learnFaster]: { Page: Step7 },
  [STEP.achievements]: { Page: AchievementsPage },
  [STEP.rating]: { Page: RatingPage },
}

/**
 * Stores the language's `name`, not its localized label, so the choice doesn't depend on the
 * language of the app. A press just selects; "Continue" moves on. `STEPS` uses this function above
 * its declaration, which works because function declarations are hoisted; a `const` would fail
 * when the module loads.
 */
function Step1({ selectedLanguage, setSelectedLanguage }: Answers) {
  const { t, getLocalizedLanguageName, targetLanguages } = useLocalization()
  return (
    <StepLayout type="scroll" title={t('onboarding.step1.title')}>
      {targetLanguages.map(({ name, icon_svg }) => (
        <SurveyOption
          key={name}
          selected={name === selectedLanguage}
          onPress={() => setSelectedLanguage(name)}
          image={<LanguageIcon iconSvg={icon_svg} language={name} width={40} height={40} />}
        >
          <SurveyText>{getLocalizedLanguageName(name)}</SurveyText>
        </SurveyOption>
      ))}
    </StepLayout>
  )
}

/**
 * Has no `answer` in `STEPS`, so "Continue" is enabled from the start.
 */
function Step4() {
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.step4.title')}>
      <ConfidenceGraph />
    </StepLayout>
  )
}

/**
 * "Continue" on this step doesn't add 1: `OnboardingScreen` generates the plan first and goes to
 * the achievements when the plan store calls back.
 */
function Step7() {
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.step7.title')}>
      <SpeedGraph />
    </StepLayout>
  )
}
