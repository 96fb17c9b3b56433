import type { Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/services/analytics'
import { attribution } from '@/platform/services/attribution'
import { checkIfPlanExists, writePlanOnboarding } from '../api/plan'
import * as api from '../api/user'
import { captureError, captureWarning } from '../report'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { usePlanStore } from '../stores/usePlanStore'
import { loadDeviceLanguage } from '../texts/languages'
import { getTimeZone } from '../time'
import { readAnswers, readInsights } from './answers'
import { getAppsFlyerUid } from './attribution'
import { getFirstPlan } from './firstPlan'
import { getNotificationPermissions } from './notificationPermission'
import { requireSession } from './session'
import { forgetSignUp } from './unfinishedSignUp'
import { useUserOnboardingData } from './useUserOnboardingData'

/**
 * Creates the signed-in learner's account from the answers of the onboarding, with a language and the first plan. A
 * learner who already has an account gets the language there: call `requestPlan` next. Returns whether they had one.
 * Can be repeated after a failure.
 */
export async function createAccount() {
  const session = requireSession()
  const record = await api.getUser()
  if (record) await saveTypedName()
  else await createRecord(session)
  requireSession(session)
  await api.onboardUserActiveLanguage(readAnswers())
  if (!record) await addFirstPlan(session)
  return record !== null
}

async function saveTypedName() {
  const display_name = useUserOnboardingData.getState().displayName?.trim()
  if (display_name) await api.updateUser({ display_name })
}

async function createRecord(session: Session) {
  const { displayName, givenName, fullName } = useUserOnboardingData.getState()
  const { email, user_metadata, app_metadata } = session.user
  const user = {
    email: email ?? '',
    full_name: user_metadata.name ?? fullName,
    timezone: getTimeZone(),
    display_name: displayName?.trim() || givenName?.trim() || null,
    native_language: await loadDeviceLanguage(),
    appsflyer_id: await getAppsFlyerUid(),
  }
  requireSession(session)
  await api.createUser(user)
  void turnOnReminders(session)
  analytics.capture('user_signed_up')
  attribution
    .logEvent('af_complete_registration', { af_registration_method: app_metadata.provider ?? 'email' })
    .catch((error) => captureWarning('[AppsFlyer] Failed to log af_complete_registration', error))
}

/** Does nothing if the learner has not allowed notifications. */
async function turnOnReminders({ user }: Session) {
  if (!(await getNotificationPermissions())) return
  await useNotificationSettingsStore.getState().updateSettings(user.id, 'practice_reminder', { enabled: true })
}

async function addFirstPlan(session: Session) {
  const answers = readAnswers()
  const plan = await getFirstPlan(answers, 'root_onboarding_handoff')
  requireSession(session)
  await writePlanOnboarding(answers.language, plan, readInsights())
  await forgetSignUp()
}

/**
 * Requests a plan for a learner who had an account before the sign-up. Without a talk, they keep a plan that they
 * already have. If the server refuses the request, the home offers to try again, as does the next start of the app.
 */
export async function requestPlan() {
  const { language } = readAnswers()
  const insights = readInsights()
  if (!insights && (await checkIfPlanExists(language))) return forgetSignUp()
  await usePlanStore
    .getState()
    .generatePlan(language, insights, forgetSignUp)
    .catch((error) => captureError('[adoption] Failed to apply onboarding selections', error))
}
