import type { Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { writePlanOnboarding } from '../api/plan'
import * as api from '../api/user'
import type { User } from '../records/user'
import { captureError, captureWarning } from '../report'
import { showError } from '../stores/showError'
import { useModalLoadingStore } from '../stores/useModalLoadingStore'
import { detectDeviceLanguage } from '../texts/languages'
import { getTimeZone } from '../time'
import { signOutWithoutRedirect } from './account'
import { getAppsFlyerUid } from './attribution'
import {
  awaitOnboardingPlan,
  PLAN_TIMEOUT_MS,
  resetOnboardingPlanPrewarm,
  resetOnboardingPlanReady,
} from './planPrewarm'
import { setupNotifications } from './setupNotifications'
import { clearOnboardingSelections, useUserOnboardingData } from './useUserOnboardingData'

/**
 * Creates an account with its language and first plan. Returns null if that fails. `existingUser` is the learner's
 * record, if an earlier attempt has already created it.
 */
export async function createUser(session: Session, existingUser: User | null): Promise<User | null> {
  const selections = validateUserOnboardingData()
  if (!selections) return null
  try {
    const fields = personalFields(session)
    const user =
      existingUser ??
      (await api.createUser({
        ...fields,
        native_language: detectDeviceLanguage(),
        appsflyer_id: await getAppsFlyerUid(),
      }))
    await Promise.all([onboardLanguage(selections), setupNotifications(session.user.id, fields.timezone)])

    const plan = selections.generatedPlan ?? (await awaitOnboardingPlan(PLAN_TIMEOUT_MS))
    if (!plan) {
      captureError('[createUser] Onboarding plan unavailable after wait; aborting plan write')
      return null
    }
    await writePlanOnboarding(selections.selectedLanguage, plan, selections.voiceOnboardingResult?.insights)

    await resetUserOnboardingData()
    analytics.capture('user_signed_up')
    void logRegistration(session)
    return user
  } catch (error) {
    captureError('[createUser] Failed to create user', error)
    return null
  }
}

/** Saves the answers of the onboarding to an existing account. Returns null if that fails. */
export async function updateUser(session: Session): Promise<User | null> {
  const selections = validateUserOnboardingData()
  if (!selections) return null
  try {
    const [user] = await Promise.all([api.updateUser(personalFields(session)), onboardLanguage(selections)])
    await resetUserOnboardingData()
    return user
  } catch (error) {
    captureError('[updateUser] Failed to update user', error)
    return null
  }
}

/**
 * Returns the answers of the onboarding. If the language or the level is missing, shows an error, signs out and
 * returns null.
 */
function validateUserOnboardingData() {
  const { selectedLanguage, selectedLevel, ...others } = useUserOnboardingData.getState()
  if (selectedLanguage && selectedLevel) return { selectedLanguage, selectedLevel, ...others }
  showError(selectedLanguage ? 'error.onboarding.missingLevel' : 'error.onboarding.missingLanguage')
  signOutWithoutRedirect()
  useModalLoadingStore.getState().setLoading(false)
  return null
}

type ValidSelections = NonNullable<ReturnType<typeof validateUserOnboardingData>>

const onboardLanguage = (selections: ValidSelections) =>
  api.onboardUserActiveLanguage({
    language: selections.selectedLanguage,
    level: selections.selectedLevel,
    goal: selections.selectedGoal ?? '',
    dailyLearningGoal: selections.selectedDailyLearningGoal,
    targetArea: selections.selectedTargetArea,
  })

const personalFields = ({ user }: Session) => ({
  email: user.email ?? '',
  full_name: (user.user_metadata.name as string | undefined) ?? null,
  timezone: getTimeZone(),
  display_name: useUserOnboardingData.getState().displayName?.trim() || null,
})

async function resetUserOnboardingData() {
  await clearOnboardingSelections()
  resetOnboardingPlanReady()
  resetOnboardingPlanPrewarm()
}

async function logRegistration(session: Session) {
  const method = session.user.app_metadata.provider ?? 'email'
  await attribution
    .logEvent('af_complete_registration', { af_registration_method: method })
    .catch((error) => captureWarning('[AppsFlyer] Failed to log af_complete_registration', error))
}
