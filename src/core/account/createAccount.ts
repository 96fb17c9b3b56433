import { isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { isRefused, isServerBusy, isTimeout, searchUntil } from '../api/client'
import { checkIfPlanExists, writePlanOnboarding } from '../api/plan'
import * as api from '../api/user'
import { supabase } from '../backend'
import { captureWarning } from '../report'
import { loadDeviceLanguage } from '../texts/languages'
import { getTimeZone } from '../time'
import { startForegroundTimer, withTimeout } from '../waiting'
import { getAppsFlyerUid } from './attribution'
import { getFirstPlan } from './firstPlan'
import { requireSession } from './session'
import { setupNotifications } from './setupNotifications'
import { findSignUp, storePlanDeadline } from './unfinishedSignUp'
import { useUserOnboardingData } from './useUserOnboardingData'

/** How long to wait for the first plan. Generating it takes long, especially on a slow server. */
const PLAN_TIMEOUT_MS = 60_000
/** How long a slow server may need to store a plan. The app stops waiting for the response after 20 s. */
const SLOW_STORING_MS = 35_000
/** How long other servers may need for that. */
const USUAL_STORING_MS = 10_000
const NO_PLAN = 'No plan has come in time'

/** Returns the answers of the onboarding. Throws if the language or the level is missing. */
export function requireSelections() {
  const { selectedLanguage, selectedLevel, ...others } = useUserOnboardingData.getState()
  if (!selectedLanguage || !selectedLevel) throw new Error('The language or the level is missing')
  return { selectedLanguage, selectedLevel, ...others }
}

export type ValidSelections = ReturnType<typeof requireSelections>

/**
 * Creates the signed-in learner's account, with a language and the first plan. Can be repeated after a failure: what
 * already exists is not created again.
 */
export async function createAccount(selections: ValidSelections) {
  const session = requireSession()
  await createRecord(session, selections)
  requireSession(session)
  void setupNotifications(session.user.id, getTimeZone())
  await onboardLanguage(selections)
  await addFirstPlan(session, selections)
  analytics.capture('user_signed_up')
  void logRegistration(session)
}

/** Returns whether repeating `createAccount` would not help. */
export const isFinalFailure = (error: unknown) => isRefused(error) || isPlanMissing(error)

export const isPlanMissing = (error: unknown) => (error as Error).message === NO_PLAN

async function createRecord(session: Session, selections: ValidSelections) {
  const record = (await api.getUser()) ?? (await api.createUser(await describeUser(session, selections)))
  requireSession(session)
  // In an account that already exists, only a name that the learner has typed replaces the old one.
  const { display_name } = personalFields(session, selections)
  if (display_name && display_name !== record.display_name) await api.updateUser({ display_name })
}

async function describeUser(session: Session, selections: ValidSelections): Promise<api.NewUser> {
  const fields = personalFields(session, selections)
  const user = {
    ...fields,
    full_name: fields.full_name ?? (await findGoogleName()),
    display_name: fields.display_name ?? (selections.givenName?.trim() || null),
    native_language: await loadDeviceLanguage(),
    appsflyer_id: await getAppsFlyerUid(),
  }
  requireSession(session)
  return user
}

/**
 * Returns the name in the linked Google account, because the session contains it only after the next sign-in. Returns
 * null if the request fails twice: a sign-up must not wait for a name.
 */
async function findGoogleName(): Promise<string | null> {
  const first = await supabase.auth.getUserIdentities()
  const { data } = isAuthRetryableFetchError(first.error) ? await supabase.auth.getUserIdentities() : first
  const google = data?.identities.find(({ provider }) => provider === 'google')
  return google?.identity_data?.name ?? null
}

/** Saves the learner's name, answers and first plan in an account that already existed. */
export async function updateAccount(selections: ValidSelections) {
  const session = requireSession()
  await Promise.all([api.updateUser(personalFields(session, selections)), onboardLanguage(selections)])
  await addFirstPlan(session, selections)
}

/** Adds the chosen language to the learner's account, and makes it the active one. */
export const onboardLanguage = (selections: ValidSelections) =>
  api.onboardUserActiveLanguage({
    language: selections.selectedLanguage,
    level: selections.selectedLevel,
    goal: selections.selectedGoal ?? '',
    dailyLearningGoal: selections.selectedDailyLearningGoal,
    targetArea: selections.selectedTargetArea,
  })

/** Saves the first plan for the chosen language, unless the learner already has a plan for it. */
async function addFirstPlan(session: Session, selections: ValidSelections) {
  const { selectedLanguage, voiceOnboardingResult } = selections
  const learner = requireSession(session).user.id
  if (await findPlan(learner, selectedLanguage)) return
  const plan = await waitForFirstPlan(selections)
  requireSession(session)
  const sentAt = Date.now()
  await storePlanDeadline(learner, sentAt + SLOW_STORING_MS)
  try {
    await writePlanOnboarding(selectedLanguage, plan, voiceOnboardingResult?.insights)
  } catch (error) {
    await storePlanDeadline(learner, sentAt + maxStoringMs(error))
    throw error
  }
}

/**
 * Returns whether the learner has a plan. If an earlier attempt has sent one whose response was lost, the server may
 * still be storing it, so waits for it.
 */
async function findPlan(learner: string, language: string) {
  const signUp = await findSignUp(learner)
  const latestDeadline = Date.now() + SLOW_STORING_MS // the device's clock may have changed
  const deadline = Math.min(signUp?.planDeadline ?? 0, latestDeadline)
  return searchUntil(deadline, async () => (await checkIfPlanExists(language)) || undefined)
}

/** Returns how long the server may need to store a plan after the request for it has failed. */
function maxStoringMs(error: unknown) {
  if (isServerBusy(error)) return 0
  return isTimeout(error) ? SLOW_STORING_MS : USUAL_STORING_MS
}

function waitForFirstPlan(selections: ValidSelections) {
  const { selectedLanguage: language, selectedGoal, selectedLevel: level } = selections
  const answers = { language, goal: selectedGoal ?? '', level }
  const plan = getFirstPlan(answers, {
    ...answers,
    daily_learning_goal: selections.selectedDailyLearningGoal,
    target_area: selections.selectedTargetArea,
    source: 'root_onboarding_handoff',
  })
  return withTimeout(plan, PLAN_TIMEOUT_MS, NO_PLAN, startForegroundTimer)
}

const personalFields = ({ user }: Session, { displayName }: ValidSelections) => ({
  email: user.email ?? '',
  full_name: (user.user_metadata.name as string | undefined) ?? null,
  timezone: getTimeZone(),
  display_name: displayName?.trim() || null,
})

async function logRegistration(session: Session) {
  const method = session.user.app_metadata.provider ?? 'email'
  await attribution
    .logEvent('af_complete_registration', { af_registration_method: method })
    .catch((error) => captureWarning('[AppsFlyer] Failed to log af_complete_registration', error))
}
