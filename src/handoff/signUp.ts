import { ensureAnonSession } from '@/core/account/anonymousSession'
import { onboardLanguage } from '@/core/account/createAccount'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { signUpWithGoogle } from '@/core/account/signUpWithGoogle'
import { keepAnswersForRetry } from '@/core/account/unfinishedSignUp'
import { useAuth } from '@/core/account/useAuth'
import { generatePlan } from '@/core/api/plan'
import { useToastStore } from '@/core/stores/useToastStore'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { HandoffJob } from './addLanguage'
import { storeAnswers } from './answers'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'
import { waitForHomePlan } from './waitForHomePlan'

interface SignUp extends HandoffJob {
  /** Null if the learner has already signed in, but has no account yet. */
  credential: GoogleCredential | null
}

/** Signs up a learner who has talked with the tutor, and waits until the home can show the plan. */
export async function signUp({ answers, insights, credential, isOver }: SignUp) {
  storeAnswers(answers)
  // The session may have ended during the conversation. Without a new one, the sign-up signs in with Google instead.
  if (!useAuth.getState().session) await ensureAnonSession().catch(() => {})
  const result = await signUpWithGoogle({
    credential,
    async updateAccount(selections) {
      await onboardLanguage(selections)
      await generatePlan(answers.language, insights)
    },
    updateFailure: '[adoption] Failed to apply onboarding selections',
  })
  if (result === 'failed' || result === 'replaced') {
    useBrimoCoreStore.getState().setPaused(false)
    if (!isOver()) useOnboardingHomeHandoffStore.getState().reset() // shows the preview of the plan again
    if (result === 'replaced') return
    useToastStore.getState().showError('error.auth.creation.message')
    return keepAnswersForRetry()
  }
  await waitForHomePlan()
  if (!isOver()) useOnboardingHomeHandoffStore.getState().requestFinish()
}
