import type { ComponentType } from 'react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/LanguageIcon'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { StepLayout } from '../questionnaire/StepLayout'
import { DailyLearningGoalSelector, GoalSelector, LevelSelector, TargetAreaSelector } from '../questionnaire/selectors'
import { ConfidenceGraph, SpeedGraph } from './graphs'
import { AchievementsPage, RatingPage } from './persuasion'

type Answers = ReturnType<typeof useUserOnboardingData.getState>

type Step = { Page: ComponentType; isAnswered: (answers: Answers) => boolean }

const always = () => true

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
  [STEP.language]: { Page: Step1, isAnswered: ({ selectedLanguage }) => !!selectedLanguage },
  [STEP.level]: { Page: Step2, isAnswered: ({ selectedLevel }) => !!selectedLevel },
  [STEP.goal]: { Page: Step3, isAnswered: ({ selectedGoal }) => !!selectedGoal },
  [STEP.confidence]: { Page: Step4, isAnswered: always },
  [STEP.dailyGoal]: { Page: Step5, isAnswered: ({ selectedDailyLearningGoal }) => !!selectedDailyLearningGoal },
  [STEP.targetArea]: { Page: Step6, isAnswered: ({ selectedTargetArea }) => !!selectedTargetArea },
  [STEP.learnFaster]: { Page: Step7, isAnswered: always },
  [STEP.achievements]: { Page: AchievementsPage, isAnswered: always },
  [STEP.rating]: { Page: RatingPage, isAnswered: always },
}

function Step1() {
  const { t, getLocalizedLanguageName, targetLanguages } = useLocalization()
  const { selectedLanguage, setSelectedLanguage } = useUserOnboardingData()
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

function Step2() {
  const { selectedLanguage, selectedLevel, setSelectedLevel } = useUserOnboardingData()
  return (
    <LevelSelector
      selectedLanguage={selectedLanguage ?? ''}
      selectedLevel={selectedLevel}
      setSelectedLevel={setSelectedLevel}
    />
  )
}

function Step3() {
  const { selectedLanguage, selectedGoal, setSelectedGoal } = useUserOnboardingData()
  return (
    <GoalSelector
      selectedLanguage={selectedLanguage ?? ''}
      selectedGoal={selectedGoal}
      setSelectedGoal={setSelectedGoal}
    />
  )
}

function Step4() {
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.step4.title')}>
      <ConfidenceGraph />
    </StepLayout>
  )
}

function Step5() {
  const { selectedDailyLearningGoal, setSelectedDailyLearningGoal } = useUserOnboardingData()
  return (
    <DailyLearningGoalSelector
      selectedDailyLearningGoal={selectedDailyLearningGoal}
      setSelectedDailyLearningGoal={setSelectedDailyLearningGoal}
    />
  )
}

function Step6() {
  const { selectedTargetArea, setSelectedTargetArea } = useUserOnboardingData()
  return <TargetAreaSelector selectedTargetArea={selectedTargetArea} setSelectedTargetArea={setSelectedTargetArea} />
}

function Step7() {
  const { t } = useLocalization()
  return (
    <StepLayout type="center" title={t('onboarding.step7.title')}>
      <SpeedGraph />
    </StepLayout>
  )
}
