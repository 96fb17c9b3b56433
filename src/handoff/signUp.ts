import { ensureAnonSession, isIdentityAlreadyLinked } from '@/core/account/anonymousSession'
import {
  getOnboardingPlanPrewarmPromise,
  giveUpOnboardingPlan,
  PLAN_TIMEOUT_MS,
  resetOnboardingPlanPrewarm,
  resetOnboardingPlanReady,
  setOnboardingPlanReady,
} from '@/core/account/planPrewarm'
import { storeSignUp } from '@/core/account/unfinishedSignUp'
import { useAuth } from '@/core/account/useAuth'
import { clearOnboardingSelections, useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { hasAnsweredWithin } from '@/core/api/client'
import { onboardUserActiveLanguage } from '@/core/api/user'
import { supabase } from '@/core/backend'
import type { OnboardingPlan } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { detectDeviceLanguage } from '@/core/texts/languages'
import { startForegroundTimer, withTimeout } from '@/core/waiting'
import { analytics } from '@/platform/analytics'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { HandoffJob } from './addLanguage'
import { answersForAnalytics, type OnboardingAnswers, storeAnswers } from './answers'
import { awaitAccount } from './awaitAccount'
import { seedHomePlan } from './seedHomePlan'
import { type OnboardingAuthPayload, useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'
import { waitForHomePlan } from './waitForHomePlan'

/** After this time, the learner sees a message. The app keeps waiting as long as the server responds. */
const USER_WAIT_MS = 15_000
/** After this time, none of the running requests can still get a response: `fetchInTime` waits up to 35 s for them. */
const MAX_SILENCE_MS = 35_000

interface SignUp extends HandoffJob {
  generatedPlan: OnboardingPlan | null
  /** Null if the learner is already signed in, but has no account yet. */
  credential: OnboardingAuthPayload | null
}

/**
 * Creates an account and the first plan for a new learner. Linking the Google account starts `createUser`, which
 * waits until this function has published the plan with `setOnboardingPlanReady`.
 */
export async function signUp({ answers, insights, generatedPlan, credential, isOver }: SignUp) {
  resetOnboardingPlanReady()
  storeAnswers(answers)
  // The session may have ended during the conversation. If there is no new one, `linkIdentity` fails, and the error
  // is handled below.
  if (!useAuth.getState().session) await ensureAnonSession().catch(() => {})
  await storeSignUp()
  const linking = linkIdentity(credential)
  linking.catch(() => {}) // errors are handled below, where it is awaited
  let isPlanPublished = false
  try {
    const plan =
      generatedPlan ??
      (await withTimeout(getOrGeneratePlan(answers), PLAN_TIMEOUT_MS, 'No plan has come in time', startForegroundTimer))
    setOnboardingPlanReady(plan)
    isPlanPublished = true

    const hasExistingAccount =
      (await linking) === 'known' && credential !== null && (await signInToExistingAccount(credential))
    const { signedInNoAccount } = useAuth.getState()
    if (!hasExistingAccount) await waitForUser()
    useModalLoadingStore.getState().setLoading(false)

    if (hasExistingAccount) await updateExistingAccount({ answers, insights })
    else {
      seedHomePlan(plan, insights)
      // `checkUserStatus` has not loaded the plan if `signedInNoAccount` was true. Load it now, because starting a
      // conversation requires the ids of the objectives.
      if (signedInNoAccount) void usePlanStore.getState().fetchPlan(answers.language)
    }
    if (!isOver()) useOnboardingHomeHandoffStore.getState().requestFinish()
  } catch (error) {
    captureError('[onboarding handoff] Failed', error)
    // If the plan has been published, a slow `createUser` may still be using it.
    if (!isPlanPublished) await abandonAccountCreation(linking)
    await prepareRetry()
    if (!isOver()) useOnboardingHomeHandoffStore.getState().reset()
  }
}

/**
 * Links the Google account to the session in which the learner has talked. Returns "known" if it already belongs to
 * an account.
 */
async function linkIdentity(credential: OnboardingAuthPayload | null): Promise<'new' | 'known'> {
  if (credential) {
    const { error } = await supabase.auth.linkIdentity(credential)
    if (isIdentityAlreadyLinked(error)) return 'known'
    if (error) throw error
  }
  // With this value, an account is created for learners who don't have one.
  useAuth.setState({ authFlow: 'default' })
  return 'new'
}

/** Signs in to the existing account. Returns false if the Google account turns out to have none in this app. */
async function signInToExistingAccount({ provider, token }: OnboardingAuthPayload) {
  useAuth.setState({ authFlow: 'sign_in' })
  await supabase.auth.signOut({ scope: 'local' })
  const { error } = await supabase.auth.signInWithIdToken({ provider, token })
  if (error) throw error
  await storeSignUp() // the stored answers now belong to this account
  const finding = await awaitSlowAccount(['user', 'no-account', 'signed-out'])
  useAuth.setState({ authFlow: 'default' })
  if (finding === 'user') return true
  if (finding === 'no-account') return false
  throw new Error('Timed out waiting for authenticated user.')
}

async function waitForUser() {
  const finding = await awaitSlowAccount(['user', 'signed-out'])
  if (finding !== 'user') throw new Error('Timed out waiting for authenticated user.')
}

async function awaitSlowAccount(wanted: Parameters<typeof awaitAccount>[0]) {
  for (let waitedMs = USER_WAIT_MS; ; waitedMs += USER_WAIT_MS) {
    const finding = await awaitAccount(wanted, USER_WAIT_MS)
    const hasNoResponse = waitedMs > MAX_SILENCE_MS && !hasAnsweredWithin(MAX_SILENCE_MS)
    if (finding !== 'timeout' || hasNoResponse) return finding
    useToastStore.getState().showInfo('new.onboarding.building.slow')
  }
}

/** Usually, the plan has been requested while the learner was choosing an account. */
const getOrGeneratePlan = async (answers: OnboardingAnswers) =>
  useUserOnboardingData.getState().generatedPlan ??
  (await getOnboardingPlanPrewarmPromise()) ??
  (await generatePlan(answers))

async function generatePlan(answers: OnboardingAnswers) {
  const event = { ...answersForAnalytics(answers), source: 'root_onboarding_handoff' }
  analytics.capture('user_onboarding_generate_plan_started', event)
  const { language, goal, level } = answers
  const plan = await usePlanStore
    .getState()
    .generatePlanOnboarding({ language, goal, level, nativeLanguage: detectDeviceLanguage() })
  useUserOnboardingData.getState().setGeneratedPlan(plan)
  analytics.capture('user_onboarding_generate_plan_completed', event)
  return plan
}

/**
 * Saves the language and the goal of this onboarding in an account that already existed. If only the plan fails, the
 * learner can request it again on the home.
 */
async function updateExistingAccount({ answers, insights }: Pick<HandoffJob, 'answers' | 'insights'>) {
  resetOnboardingPlanReady()
  const userId = useAuth.getState().user?.id
  if (userId) {
    await onboardUserActiveLanguage(answers).catch(async (error) => {
      // Sign out, because the home of this account wouldn't ask for the answers again.
      await supabase.auth.signOut({ scope: 'local' })
      throw error
    })
    try {
      await useUserLanguagesStore.getState().fetchUserLanguages(userId)
      await usePlanStore.getState().generatePlan(answers.language, insights)
      await waitForHomePlan()
      await useUserVocabStore.getState().loadVocab(answers.language)
    } catch (error) {
      captureError('[adoption] Failed to apply onboarding selections', error)
    }
  }
  clearOnboardingSelections()
}

/**
 * Without a plan, no account can be created. Stops the creation and ends its session, so that the learner can try
 * again.
 */
async function abandonAccountCreation(linking: ReturnType<typeof linkIdentity>) {
  giveUpOnboardingPlan()
  resetOnboardingPlanPrewarm() // the next attempt must start a new request
  const isCreatingAccount = (await linking.catch(() => null)) === 'new'
  if (isCreatingAccount && (await awaitAccount(['user', 'unreachable', 'signed-out'])) === 'unreachable') {
    await supabase.auth.signOut({ scope: 'local' })
  }
}

/** Shows an error, and lets the learner try again with the answers that they have already given. */
async function prepareRetry() {
  try {
    await ensureAnonSession()
    await storeSignUp()
  } catch (error) {
    captureError('[onboarding handoff] No session for another try', error)
  }
  useToastStore.getState().showError('error.auth.creation.message')
  useModalLoadingStore.getState().setLoading(false)
  useBrimoCoreStore.getState().setPaused(false)
}
