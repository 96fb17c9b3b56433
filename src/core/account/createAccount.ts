import type { Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { isRefused } from '../api/client'
import { checkIfPlanExists, writePlanOnboarding } from '../api/plan'
import * as api from '../api/user'
import { supabase } from '../backend'
import { captureWarning } from '../report'
import { loadDeviceLanguage } from '../texts/languages'
import { getTimeZone } from '../time'
import { withTimeout } from '../waiting'
import { getAppsFlyerUid } from './attribution'
import { getFirstPlan } from './firstPlan'
import { requireSession } from './session'
import { setupNotifications } from './setupNotifications'
import { useUserOnboardingData } from './useUserOnboardingData'

const PLAN_TIMEOUT_MS = 45_000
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

/**
 * Returns whether repeating `createAccount` would not help. The first time that no plan has come in time, the app may
 * only have been in the background.
 */
export const isFinalFailure = (error: unknown, failures: number) =>
  isRefused(error) || (isPlanMissing(error) && failures > 1)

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
 * null if the request fails: a sign-up must not wait for a name.
 */
async function findGoogleName(): Promise<string | null> {
  const { data } = await supabase.auth.getUserIdentities()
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
  if (await checkIfPlanExists(selectedLanguage)) return
  const plan = await waitForFirstPlan(selections)
  requireSession(session)
  await writePlanOnboarding(selectedLanguage, plan, voiceOnboardingResult?.insights)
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
  return withTimeout(plan, PLAN_TIMEOUT_MS, NO_PLAN)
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
