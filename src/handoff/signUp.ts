import { abandonSignUp, retryDuringOutage } from '@/core/account/account'
import { ensureAnonSession, isIdentityAlreadyLinked } from '@/core/account/anonymousSession'
import { loadAccount } from '@/core/account/checkUserStatus'
import { createAccount } from '@/core/account/createAccount'
import { getFirstPlan } from '@/core/account/firstPlan'
import { storeSignUp } from '@/core/account/unfinishedSignUp'
import { useAuth } from '@/core/account/useAuth'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import { getUser, onboardUserActiveLanguage } from '@/core/api/user'
import { supabase } from '@/core/backend'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { HandoffJob } from './addLanguage'
import { storeAnswers } from './answers'
import { seedHomePlan } from './seedHomePlan'
import { type OnboardingAuthPayload, useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'
import { waitForHomePlan } from './waitForHomePlan'

/** Pause between the messages that the sign-up takes long. */
const SLOW_NOTICE_MS = 30_000

interface SignUp extends HandoffJob {
  /** Null if the learner is already signed in, but has no account yet. */
  credential: OnboardingAuthPayload | null
}

/**
 * Creates an account with the first plan, or adds the language to an account that the learner already has. After a
 * failure, the learner can try again with the same answers.
 */
export async function signUp({ answers, insights, credential, isOver }: SignUp) {
  storeAnswers(answers)
  // The session may have ended during the conversation. If there is no new one, `signIn` fails.
  if (!useAuth.getState().session) await ensureAnonSession().catch(() => {})
  await storeSignUp()
  useAuth.setState({ isSigningIn: true })
  const slowNotices = setInterval(
    () => useToastStore.getState().showInfo('new.onboarding.building.slow'),
    SLOW_NOTICE_MS,
  )
  try {
    const isKnown = credential !== null && (await signIn(credential)) === 'known'
    const existingAccount = isKnown ? await retryDuringOutage(loadAccount) : null
    if (existingAccount) await updateExistingAccount(existingAccount.id, { answers, insights })
    else {
      await createAccount(await retryDuringOutage(getUser))
      await retryDuringOutage(loadAccount)
      seedHomePlan(await getFirstPlan(answers), insights)
    }
    if (!isOver()) useOnboardingHomeHandoffStore.getState().requestFinish()
  } catch (error) {
    await abandonSignUp(useAuth.getState().session, error)
    await prepareRetry()
    if (!isOver()) useOnboardingHomeHandoffStore.getState().reset()
  } finally {
    clearInterval(slowNotices)
    useAuth.setState({ isSigningIn: false })
  }
}

/**
 * Links the Google account to the session in which the learner has talked. If the Google account is already known,
 * signs in to it instead.
 */
async function signIn(credential: OnboardingAuthPayload): Promise<'new' | 'known'> {
  const { error } = await supabase.auth.linkIdentity(credential)
  if (!error) return 'new'
  if (!isIdentityAlreadyLinked(error)) throw error
  await supabase.auth.signOut({ scope: 'local' })
  const { error: signInError } = await supabase.auth.signInWithIdToken(credential)
  if (signInError) throw signInError
  await storeSignUp() // the stored answers now belong to this account
  return 'known'
}

/**
 * Saves the language and the goal of this onboarding in an account that already existed. If only the plan fails, the
 * learner can request it again on the home.
 */
async function updateExistingAccount(userId: string, { answers, insights }: Pick<HandoffJob, 'answers' | 'insights'>) {
  await onboardUserActiveLanguage(answers)
  await clearOnboardingSelections() // after a restart, the answers would be taken for those of an unfinished sign-up
  try {
    await useUserLanguagesStore.getState().fetchUserLanguages(userId)
    await usePlanStore.getState().generatePlan(answers.language, insights)
    await waitForHomePlan()
    await useUserVocabStore.getState().loadVocab(answers.language)
  } catch (error) {
    captureError('[adoption] Failed to apply onboarding selections', error)
  }
}

/** Lets the learner try again with the answers that they have already given. */
async function prepareRetry() {
  try {
    await ensureAnonSession()
    await storeSignUp()
  } catch (error) {
    captureError('[onboarding handoff] No session for another try', error)
  }
  useBrimoCoreStore.getState().setPaused(false)
}
