/*
 * Runs the questionnaire as a single screen whose `step` state selects the page. The URL supplies
 * the language and the reason for asking, and the reason decides whether an intro comes first. The
 * pages write their answers to a shared onboarding store, from which this screen enables its
 * button and finally requests the plan. Leaving the screen clears that store.
 */
import { Redirect, useLocalSearchParams } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { readAnswers } from '@/core/account/answers'
import { clearOnboardingSelections, useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { useBackButton } from '@/platform/screens/useBackButton'
import { analytics } from '@/platform/services/analytics'
import { BlueButton } from '../controls/BlueButton'
import { StepHeader } from '../controls/StepHeader'
import { useBackOrHome } from '../controls/useBackOrHome'
import { DailyLearningGoalSelector, GoalSelector, LevelSelector, TargetAreaSelector } from './selectors'
import { type QuestionnaireSource, useGeneratePlanFromAnswers } from './useGeneratePlanFromAnswers'
import { V4Intro } from './V4Intro'

/** The steps after the intro, which is step 0. */
const QUESTIONS = [
  { Page: LevelSelector, answer: 'selectedLevel' },
  { Page: GoalSelector, answer: 'selectedGoal' },
  { Page: DailyLearningGoalSelector, answer: 'selectedDailyLearningGoal' },
  { Page: TargetAreaSelector, answer: 'selectedTargetArea' },
] as const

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
  // Also the step at which going back leaves the questionnaire. Learners who start at step 1 never
  // see the intro.
  const firstStep = source === 'v4_intro' ? 0 : 1
  const [step, setStep] = useState(firstStep)
  // Step 1 is index 0. At step 0 the index is -1, which gives `undefined`, and that is what
  // selects the intro below and leaves its button enabled.
  const question = QUESTIONS[step - 1]
  const answers = useUserOnboardingData()
  // The effect does nothing itself but returns the function as its cleanup, so the selections are
  // cleared on unmount and not between steps.
  useEffect(() => clearOnboardingSelections, [])
  const generatePlan = useGeneratePlanFromAnswers(source)

  // The intro isn't reported. A question is reported again if the learner comes back to it.
  useEffect(() => {
    if (step > 0) analytics.capture('language_onboarding_step_viewed', { step })
  }, [step])

  // Serves the arrow in the header as well as `useBackButton`, so both move through the steps in
  // the same way.
  const handleBackStep = () => (step === firstStep ? goBack() : setStep(step - 1))
  useBackButton(true, handleBackStep)

  // After step 4 the step stays as it is, and `useGeneratePlanFromAnswers` closes the screen once
  // the plan is there. `language` comes after the spread, so the one from the URL wins.
  function handleNextStep() {
    if (step < QUESTIONS.length) setStep(step + 1)
    else void generatePlan({ ...readAnswers(), language })
  }

  // The divisor is 5 for four questions, so the bar goes from 0.2 to 0.8 and isn't full before the
  // plan exists.
  return (
    <View style={styles.screen}>
      {question ? (
        <>
          <StepHeader progress={step / (QUESTIONS.length + 1)} onBack={handleBackStep} />
          <question.Page {...answers} selectedLanguage={language} />
        </>
      ) : (
        <V4Intro language={language} />
      )}
      <View style={styles.footer}>
        {/* A new button for each step, so that the keyboard focus moves on to the title of the step. */}
        <BlueButton key={step} disabled={question && !answers[question.answer]} onPress={handleNextStep}>
          {t(question ? 'common.continue' : 'onboarding.welcome.getStarted')}
        </BlueButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center' },
  footer: { padding: 20 },
})
