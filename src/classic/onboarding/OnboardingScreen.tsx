import { useEffect, useRef, useState } from 'react'
import { AppState, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { readAnswers } from '@/core/account/answers'
import { requestTrackingPermissions } from '@/core/account/attribution'
import {
  canRequestNotificationPermissions,
  requestNotificationPermissions,
} from '@/core/account/notificationPermission'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { supabase } from '@/core/backend'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { KeyboardAvoidingView } from '@/platform/screens/KeyboardAvoidingView'
import { useBackButton } from '@/platform/screens/useBackButton'
import { analytics } from '@/platform/services/analytics'
import { BlueButton } from '../controls/BlueButton'
import type { SheetHandle } from '../controls/Sheet'
import { StepHeader } from '../controls/StepHeader'
import { AccountPage, NamePage, NotificationPage } from './lastSteps'
import { SignInSheet } from './SignInSheet'
import { STEP, STEPS } from './steps'
import { WelcomePage } from './WelcomePage'

// Phones stop timers while the app is in the background, so pause the automatic refresh of the session until the
// learner returns.
AppState.addEventListener('change', (state) => {
  if (state === 'active') void supabase.auth.startAutoRefresh()
  else void supabase.auth.stopAutoRefresh()
})

/**
 * The classic onboarding, from the welcome page to the sign-up. The navigator removes it when the learner's account
 * has loaded.
 */
export function OnboardingScreen() {
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  const [step, setStep] = useState(STEP.welcome)
  const answers = useUserOnboardingData()
  const signInSheet = useRef<SheetHandle>(null)

  useEffect(() => {
    if (step !== STEP.welcome) analytics.capture('user_onboarding_step_viewed', { step })
  }, [step])

  const { Page, answer } = STEPS[step] ?? {}
  const isAnswered = step === STEP.name ? !!answers.displayName?.trim() : !answer || !!answers[answer]

  async function handleNextStep() {
    if (!isAnswered) return
    if (step === STEP.learnFaster) return generatePlan()
    if (await isNotificationsStepSkipped(step + 1)) {
      await requestTrackingPermissions()
      return setStep(STEP.name)
    }
    setStep(step + 1)
  }
  /** `PlanLoadingPortal` shows the progress, and offers a retry after a failure. */
  async function generatePlan() {
    const { generatePlanOnboarding } = usePlanStore.getState()
    await generatePlanOnboarding(readAnswers(), () => setStep(STEP.achievements)).catch((error) =>
      captureError('[handleNextStep] Failed to generate plan', error),
    )
  }
  async function handleBackStep() {
    setStep((await isNotificationsStepSkipped(step - 1)) ? STEP.rating : step - 1)
  }
  async function handleNotificationsStep() {
    await requestNotificationPermissions()
    await requestTrackingPermissions()
    // In browsers, the learner may have gone on before they answer the browser's question.
    setStep((current) => (current === STEP.notifications ? STEP.name : current))
  }
  useBackButton(step > STEP.welcome, () => void handleBackStep())

  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.screen}>
      {step === STEP.welcome ? (
        <WelcomePage onStart={() => setStep(STEP.language)} onSignIn={() => signInSheet.current?.present()} />
      ) : (
        <StepHeader progress={step / STEP.name} onBack={() => void handleBackStep()} />
      )}
      {Page && <Page {...answers} />}
      {step === STEP.notifications && (
        <NotificationPage onAllow={() => void handleNotificationsStep()} onRefuse={() => setStep(STEP.name)} />
      )}
      {step === STEP.name && <NamePage onSubmit={() => void handleNextStep()} />}
      {step === STEP.account && <AccountPage />}
      {(Page || step === STEP.name) && (
        <View style={styles.footer}>
          {/* A new button for each step, so that the keyboard focus moves on to the title of the step. */}
          <BlueButton key={step} disabled={!isAnswered} onPress={() => void handleNextStep()}>
            {t('common.continue')}
          </BlueButton>
        </View>
      )}
      <SignInSheet ref={signInSheet} onContinue={() => setStep(STEP.language)} />
    </KeyboardAvoidingView>
  )
}

/** Returns true if `step` asks for notifications, but the app can't ask for the permission. */
const isNotificationsStepSkipped = async (step: number) =>
  step === STEP.notifications && !(await canRequestNotificationPermissions())

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center' },
  footer: { padding: 20 },
})
