import type { Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { writePlanOnboarding } from '../api/plan'
import * as api from '../api/user'
import type { User } from '../records/user'
import { captureWarning } from '../report'
import { detectDeviceLanguage } from '../texts/languages'
import { getTimeZone } from '../time'
import { startForegroundTimer, withTimeout } from '../waiting'
import { requireSession } from './account'
import { getAppsFlyerUid } from './attribution'
import { getFirstPlan } from './firstPlan'
import { setupNotifications } from './setupNotifications'
import { clearOnboardingSelections, useUserOnboardingData } from './useUserOnboardingData'

/** How long to wait for the first plan. Generating it takes long, especially on a slow server. */
const PLAN_TIMEOUT_MS = 60_000

/**
 * Creates the signed-in learner's account, with a language and the first plan. `existingUser` is the learner's record,
 * if an earlier attempt has already created it.
 */
export async function createAccount(existingUser: User | null) {
  const session = requireSession()
  const selections = requireSelections()
  const fields = personalFields(session)
  if (!existingUser) {
    const appsflyer_id = await getAppsFlyerUid()
    await api.createUser({ ...fields, native_language: detectDeviceLanguage(), appsflyer_id })
  }
  const [plan] = await Promise.all([
    waitForFirstPlan(selections),
    onboardLanguage(selections),
    setupNotifications(session.user.id, fields.timezone),
  ])
  await writePlanOnboarding(selections.selectedLanguage, plan, selections.voiceOnboardingResult?.insights)

  await clearOnboardingSelections()
  analytics.capture('user_signed_up')
  void logRegistration(session)
}

/** Saves the answers of the onboarding to an account that already existed. */
export async function updateAccount() {
  await Promise.all([api.updateUser(personalFields(requireSession())), onboardLanguage(requireSelections())])
  await clearOnboardingSelections()
}

function requireSelections() {
  const { selectedLanguage, selectedLevel, ...others } = useUserOnboardingData.getState()
  if (!selectedLanguage || !selectedLevel) throw new Error('The language or the level is missing')
  return { selectedLanguage, selectedLevel, ...others }
}

type ValidSelections = ReturnType<typeof requireSelections>

const onboardLanguage = (selections: ValidSelections) =>
  api.onboardUserActiveLanguage({
    language: selections.selectedLanguage,
    level: selections.selectedLevel,
    goal: selections.selectedGoal ?? '',
    dailyLearningGoal: selections.selectedDailyLearningGoal,
    targetArea: selections.selectedTargetArea,
  })

function waitForFirstPlan({ selectedLanguage, selectedGoal, selectedLevel }: ValidSelections) {
  const answers = { language: selectedLanguage, goal: selectedGoal ?? '', level: selectedLevel }
  // The request may be an old one that fails now, for example because the phone has aborted it in the background.
  const plan = getFirstPlan(answers).catch(() => getFirstPlan(answers))
  return withTimeout(plan, PLAN_TIMEOUT_MS, 'No plan has come in time', startForegroundTimer)
}

const personalFields = ({ user }: Session) => ({
  email: user.email ?? '',
  full_name: (user.user_metadata.name as string | undefined) ?? null,
  timezone: getTimeZone(),
  display_name: useUserOnboardingData.getState().displayName?.trim() || null,
})

async function logRegistration(session: Session) {
  const method = session.user.app_metadata.provider ?? 'email'
  await attribution
    .logEvent('af_complete_registration', { af_registration_method: method })
    .catch((error) => captureWarning('[AppsFlyer] Failed to log af_complete_registration', error))
}
