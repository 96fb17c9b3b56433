import { Redirect, useLocalSearchParams } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Level } from '@/core/constants'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { analytics } from '@/platform/analytics'
import { useBackButton } from '@/platform/useBackButton'
import { BlueButton } from '../controls/BlueButton'
import { StepHeader } from '../controls/StepHeader'
import { useBackOrHome } from '../controls/useBackOrHome'
import { DailyLearningGoalSelector, GoalSelector, LevelSelector, TargetAreaSelector } from './selectors'
import { type QuestionnaireSource, useGeneratePlanFromAnswers } from './useGeneratePlanFromAnswers'
import { V4Intro } from './V4Intro'

const STEPS = ['intro', 'level', 'goal', 'dailyLearningGoal', 'targetArea'] as const

type Answers = {
  level: Level | null
  goal: string | null
  dailyLearningGoal: string | null
  targetArea: string | null
}

type Parameters = { language: string; source: QuestionnaireSource }

/**
 * Asks four questions about a language, and generates a plan from the answers. If the URL contains no language, the
 * learner chooses one first.
 */
export function LanguageOnboarding() {
  const { language, source = 'change_language' } = useLocalSearchParams<Partial<Parameters>>()
  return language ? <Questions language={language} source={source} /> : <Redirect href="/language" />
}

function Questions({ language, source }: Parameters) {
  const { t } = useLocalization()
  const goBack = useBackOrHome()
  const firstStep = STEPS.indexOf(source === 'v4_intro' ? 'intro' : 'level')
  const [step, setStep] = useState(firstStep)
  const stepName = STEPS[step]!
  const [answers, setAnswers] = useState<Answers>({
    level: null,
    goal: null,
    dailyLearningGoal: null,
    targetArea: null,
  })
  const { level, goal, dailyLearningGoal, targetArea } = answers
  const addAnswer = (newAnswer: Partial<Answers>) => setAnswers((previous) => ({ ...previous, ...newAnswer }))
  const generatePlan = useGeneratePlanFromAnswers(source)

  useEffect(() => {
    if (step > 0) analytics.capture('language_onboarding_step_viewed', { step })
  }, [step])

  const handleBackStep = () => (step === firstStep ? goBack() : setStep(step - 1))
  useBackButton(true, handleBackStep)

  function handleNextStep() {
    if (step < STEPS.length - 1) return setStep(step + 1)
    if (!level || !goal || !dailyLearningGoal || !targetArea) {
      return useClassicToastStore
        .getState()
        .showError('error.onboarding.missingInfo.title', 'error.onboarding.missingInfo.message')
    }
    void generatePlan({ language, level, goal, dailyLearningGoal, targetArea })
  }

  const isAnswered = stepName === 'intro' || answers[stepName] !== null
  return (
    <View style={styles.screen}>
      {stepName !== 'intro' && <StepHeader progress={step / STEPS.length} onBack={handleBackStep} />}
      {stepName === 'intro' && <V4Intro language={language} />}
      {stepName === 'level' && (
        <LevelSelector
          selectedLanguage={language}
          selectedLevel={level}
          setSelectedLevel={(level) => addAnswer({ level })}
        />
      )}
      {stepName === 'goal' && (
        <GoalSelector selectedLanguage={language} selectedGoal={goal} setSelectedGoal={(goal) => addAnswer({ goal })} />
      )}
      {stepName === 'dailyLearningGoal' && (
        <DailyLearningGoalSelector
          selectedDailyLearningGoal={dailyLearningGoal}
          setSelectedDailyLearningGoal={(dailyLearningGoal) => addAnswer({ dailyLearningGoal })}
        />
      )}
      {stepName === 'targetArea' && (
        <TargetAreaSelector
          selectedTargetArea={targetArea}
          setSelectedTargetArea={(targetArea) => addAnswer({ targetArea })}
        />
      )}
      <View style={styles.footer}>
        {/* A new button for each step, so that the keyboard focus moves on to the title of the step. */}
        <BlueButton key={step} disabled={!isAnswered} onPress={handleNextStep}>
          {t(stepName === 'intro' ? 'onboarding.welcome.getStarted' : 'common.continue')}
        </BlueButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center' },
  footer: { padding: 20 },
})
