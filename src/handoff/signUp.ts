import { ensureAnonSession, isIdentityAlreadyLinked } from '@/core/account/anonymousSession'
import {
  getOnboardingPlanPrewarmPromise,
  giveUpOnboardingPlan,
  PLAN_WAIT,
  resetOnboardingPlanPrewarm,
  resetOnboardingPlanReady,
  setOnboardingPlanReady,
} from '@/core/account/planPrewarm'
import { keepSignUp } from '@/core/account/unfinishedSignUp'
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
import { keepAnswers, type OnboardingAnswers, reportedAnswers } from './answers'
import { awaitAccount } from './awaitAccount'
import { homePlanSettled } from './homePlanSettled'
import { seedHomePlan } from './seedHomePlan'
import { type OnboardingAuthPayload, useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

/** The learner is told, and waits on while the server still answers. */
const USER_WAIT_MS = 15_000

interface SignUp extends HandoffJob {
  generatedPlan: OnboardingPlan | null
  /** None for someone who has signed in already, without an account. */
  credential: OnboardingAuthPayload | null
}

/**
 * Gives a new learner an account and their first plan. Both are on their way at the same time: once the session has an
 * identity, the account is created elsewhere (`createAccount`), and waits there for the plan that is published here.
 */
export async function signUp({ answers, insights, generatedPlan, credential, isOver }: SignUp) {
  resetOnboardingPlanReady()
  keepAnswers(answers)
  // It may have ended during the talk. Without one the identity can't be linked, which is dealt with below.
  if (!useAuth.getState().session) await ensureAnonSession().catch(() => {})
  await keepSignUp()
  const joining = joinIdentity(credential)
  joining.catch(() => {}) // looked at below, after the plan
  let isPlanPublished = false
  try {
    const plan =
      generatedPlan ??
      (await withTimeout(findOrMakePlan(answers), PLAN_WAIT, 'No plan has come in time', startForegroundTimer))
    setOnboardingPlanReady(plan)
    isPlanPublished = true

    const isKnown = (await joining) === 'known' && credential !== null && (await enterAccount(credential))
    const { signedInNoAccount } = useAuth.getState()
    if (!isKnown) await userArrives()
    useModalLoadingStore.getState().setLoading(false)

    if (isKnown) await adoptAnswers({ answers, insights })
    else {
      seedHomePlan(plan, insights)
      // Brings the ids by which talks are started. For others the check of their new session has asked already.
      if (signedInNoAccount) void usePlanStore.getState().fetchPlan(answers.language)
    }
    if (!isOver()) useOnboardingHomeHandoffStore.getState().requestFinish()
  } catch (error) {
    captureError('[onboarding handoff] Failed', error)
    // A published plan may still be awaited by an account that is only slow.
    if (!isPlanPublished) await endWithoutPlan(joining)
    await readyForAnotherTry()
    if (!isOver()) useOnboardingHomeHandoffStore.getState().reset()
  }
}

/** Links the identity to the session in which the learner has talked. "known": it belongs to an account already. */
async function joinIdentity(credential: OnboardingAuthPayload | null): Promise<'new' | 'known'> {
  if (credential) {
    const { error } = await supabase.auth.linkIdentity(credential)
    if (isIdentityAlreadyLinked(error)) return 'known'
    if (error) throw error
  }
  // Under this flow an account is created for whoever has none.
  useAuth.setState({ authFlow: 'default' })
  return 'new'
}

/** Signs in to the account that the identity belongs to. False: there is no record behind it after all. */
async function enterAccount({ provider, token }: OnboardingAuthPayload) {
  useAuth.setState({ authFlow: 'sign_in' })
  await supabase.auth.signOut({ scope: 'local' })
  const { error } = await supabase.auth.signInWithIdToken({ provider, token })
  if (error) throw error
  await keepSignUp() // from now on it is theirs
  const finding = await awaitSlowAccount(['user', 'no-account', 'signed-out'])
  useAuth.setState({ authFlow: 'default' })
  if (finding === 'user') return true
  if (finding === 'no-account') return false
  throw new Error('Timed out waiting for authenticated user.')
}

async function userArrives() {
  const finding = await awaitSlowAccount(['user', 'signed-out'])
  if (finding !== 'user') throw new Error('Timed out waiting for authenticated user.')
}

async function awaitSlowAccount(wanted: Parameters<typeof awaitAccount>[0]) {
  for (;;) {
    const finding = await awaitAccount(wanted, USER_WAIT_MS)
    if (finding !== 'timeout' || !hasAnsweredWithin(USER_WAIT_MS)) return finding
    useToastStore.getState().showInfo('new.onboarding.building.slow')
  }
}

/** As a rule it was begun while the learner chose an account. */
const findOrMakePlan = async (answers: OnboardingAnswers) =>
  useUserOnboardingData.getState().generatedPlan ??
  (await getOnboardingPlanPrewarmPromise()) ??
  (await makePlan(answers))

async function makePlan(answers: OnboardingAnswers) {
  const event = { ...reportedAnswers(answers), source: 'root_onboarding_handoff' }
  analytics.capture('user_onboarding_generate_plan_started', event)
  const { language, goal, level } = answers
  const plan = await usePlanStore
    .getState()
    .generatePlanOnboarding({ language, goal, level, nativeLanguage: detectDeviceLanguage() })
  useUserOnboardingData.getState().setGeneratedPlan(plan)
  analytics.capture('user_onboarding_generate_plan_completed', event)
  return plan
}

/** An account of old takes on the language and the goal of this onboarding. Its home can ask for a plan again. */
async function adoptAnswers({ answers, insights }: Pick<HandoffJob, 'answers' | 'insights'>) {
  resetOnboardingPlanReady()
  const userId = useAuth.getState().user?.id
  if (userId) {
    await onboardUserActiveLanguage(answers).catch(async (error) => {
      // At the home of this account nobody would ask for the answers again.
      await supabase.auth.signOut({ scope: 'local' })
      throw error
    })
    try {
      await useUserLanguagesStore.getState().fetchUserLanguages(userId)
      await usePlanStore.getState().generatePlan(answers.language, insights)
      await homePlanSettled()
      await useUserVocabStore.getState().loadVocab(answers.language)
    } catch (error) {
      captureError('[adoption] Failed to apply onboarding selections', error)
    }
  }
  clearOnboardingSelections()
}

/** An account is written only with a plan. That ends here, and with it the session, before the learner tries again. */
async function endWithoutPlan(joining: ReturnType<typeof joinIdentity>) {
  giveUpOnboardingPlan()
  resetOnboardingPlanPrewarm() // the next try must not wait for one that never comes
  const isWritten = (await joining.catch(() => null)) === 'new'
  if (isWritten && (await awaitAccount(['user', 'unreachable', 'signed-out'])) === 'unreachable') {
    await supabase.auth.signOut({ scope: 'local' })
  }
}

/** The learner goes on from the answers that they gave: nobody has to talk twice. */
async function readyForAnotherTry() {
  try {
    await ensureAnonSession()
    await keepSignUp()
  } catch (error) {
    captureError('[onboarding handoff] No session for another try', error)
  }
  useToastStore.getState().showError('error.auth.creation.message')
  useModalLoadingStore.getState().setLoading(false)
  useBrimoCoreStore.getState().setPaused(false)
}
