import { isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { getUser, updateUser } from '../api/user'
import { endRenewalPause, supabase } from '../backend'
import type { User } from '../records/user'
import { captureError, captureWarning, clearSentryUser, setSentryAnonymousTag, setSentryUser } from '../report'
import { useExperimentStore } from '../stores/useExperimentStore'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { usePlanStore } from '../stores/usePlanStore'
import { useStreakLocalStore } from '../stores/useStreakLocalStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '../stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '../stores/useUserPreferencesStore'
import { useUserStreakStore } from '../stores/useUserStreakStore'
import { useUserVocabStore } from '../stores/useUserVocabStore'
import { loadLanguageConfigs } from '../texts/languages'
import { loadLocalization } from '../texts/loadLocalization'
import { useLocalization } from '../texts/useLocalization'
import { singleFlight } from '../waiting'
import {
  abandonSignUp,
  isSessionOutdated,
  reportConnectionProblem,
  requireSession,
  signOutWithoutRedirect,
} from './account'
import { getAppsFlyerUid } from './attribution'
import { createAccount } from './createAccount'
import { resumeSignUp } from './unfinishedSignUp'
import { useAuth } from './useAuth'

/**
 * Updates the account after the session has changed. There may be no session, an anonymous one, or a learner's. Never
 * throws.
 * Several checks can run at the same time. Before a check changes what the learner sees, it makes sure that its
 * session is still the current one.
 */
export async function checkUserStatus() {
  const { session, isSigningIn } = useAuth.getState()
  if (session === undefined) await openStoredSession()
  else if (!session) await checkWithoutSession()
  else if (session.user.is_anonymous) await checkAnonymous(session)
  else if (!isSigningIn) await checkLearner(session)
}

/** `AuthController` starts another check when the session is set. */
async function openStoredSession() {
  if (useAuth.getState().failedChecks > 0) endRenewalPause()
  const { data, error } = await supabase.auth.getSession()
  if (isAuthRetryableFetchError(error)) reportConnectionProblem()
  else useAuth.setState({ session: data.session })
}

async function checkWithoutSession() {
  // Reset the stores first, so that the next learner never sees the previous one's data.
  for (const store of [
    useUserVocabStore,
    useNotificationSettingsStore,
    useUserPreferencesStore,
    useUserLanguagesStore,
    useUserStreakStore,
    usePlanStore,
    useStreakLocalStore,
  ])
    store.getState().reset()
  analytics.reset()

  const texts = loadDeviceLocalization(null) // loads while `loadScreenGeneration` runs
  await loadScreenGeneration(null)
  // The texts can take long, and the previous learner's record must not be visible until then.
  if (!isSessionOutdated(null)) useAuth.setState({ user: null })
  if (await texts) {
    clearSentryUser()
    setSentryAnonymousTag(false)
    finishCheck(null)
  }
}

async function checkAnonymous(session: Session) {
  clearSentryUser()
  setSentryAnonymousTag(true)
  useAuth.setState({ user: null })
  if (!useAuth.getState().authInitialized) await resumeSignUp(session.user.id)
  if (await loadDeviceLocalization(session)) finishCheck(null)
}

/**
 * Reads from the feature flags whether the learner gets the new or the classic screens. Must finish before a screen
 * is shown.
 */
const loadScreenGeneration = (session: Session | null) =>
  useExperimentStore.getState().refreshFeatureFlags(analytics, () => !isSessionOutdated(session))

/** Loads the app's texts in the device's language. Returns whether `session` is still the current one. */
async function loadDeviceLocalization(session: Session | null) {
  await loadLocalization(null)
  return !isSessionOutdated(session)
}

/** Finishes the check. After the first check, the splash screen disappears. */
function finishCheck(user: User | null) {
  useAuth.setState({ user, authInitialized: true, failedChecks: 0 })
}

async function checkLearner(session: Session) {
  try {
    if (await resumeSignUp(session.user.id)) await finishSignUp()
    // Someone who has signed in, but has not answered the questions of the onboarding, starts from the beginning. After
    // the start of the app, another tab may be creating the account.
    if (!(await loadAccount()) && !useAuth.getState().authInitialized) signOutWithoutRedirect()
  } catch (error) {
    if (isSessionOutdated(session)) return
    captureError('[checkUserStatus] Failed to get user', error)
    reportConnectionProblem()
  }
}

/** Creates the account if the app was closed during the sign-up. */
const finishSignUp = singleFlight(async () => {
  const { session } = useAuth.getState()
  const existingUser = await getUser()
  await createAccount(existingUser).catch((error) => abandonSignUp(session, error))
})

/**
 * Loads the account of the current session, and then shows the learner as signed in. Returns null if there is no
 * account, or if its creation was interrupted. Throws if the server can't be reached, or if the session has ended.
 */
export async function loadAccount(): Promise<User | null> {
  const session = requireSession()
  setSentryUser(session.user.id)
  setSentryAnonymousTag(false)
  loadLanguageConfigs().catch(() => {}) // at the same time as the learner's record, to save a round trip
  const user = await getUser()
  requireSession(session)
  if (!user) return null

  // Call this before `identifyLearner`, which makes the analytics client request the flags too: a second request
  // would wait for the first. The client sends the first request after both calls, so it already contains the
  // learner's id.
  const generation = loadScreenGeneration(session)
  identifyLearner(user, session)
  void useUserStreakStore.getState().checkUserStreak() // not awaited: screens show the streak as unknown until it has loaded

  const [hasLanguages] = await Promise.all([
    useUserLanguagesStore.getState().fetchUserLanguages(user.id),
    loadLocalization(user.native_language),
    generation,
  ])
  requireSession(session)
  // The store is empty again if the learner has signed out and in since.
  if (!hasLanguages || !useUserLanguagesStore.getState().isKnown) throw new Error('The languages are not known')

  const language = getUserActiveLanguage()?.language
  if (!language) return null
  void useUserVocabStore.getState().loadVocab(language)
  void usePlanStore.getState().fetchPlan(language)
  void useNotificationSettingsStore.getState().fetchSettings(user.id)
  void useUserPreferencesStore.getState().fetchPreferences()
  void useUserStreakStore.getState().sendUnsentPractices()
  finishCheck(user)
  void useLocalization.getState().getLocalizedTopics() // loads the topics and their icons for the home
  return user
}

/** Sends the learner's id to the analytics and attribution services. Nothing waits for them. */
function identifyLearner(user: User, session: Session) {
  attribution.setCustomerId(session.user.id)
  analytics.identify(session.user.id, { email: session.user.email ?? '', name: session.user.user_metadata.name })
  void backfillAttributionId(user)
}

async function backfillAttributionId(user: User) {
  const appsflyer_id = await getAppsFlyerUid()
  if (!appsflyer_id || appsflyer_id === user.appsflyer_id) return
  await updateUser({ appsflyer_id }).catch((error) =>
    captureWarning('[AppsFlyer] Failed to backfill appsflyer_id', error),
  )
}
