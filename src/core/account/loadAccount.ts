import type { Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/services/analytics'
import { attribution } from '@/platform/services/attribution'
import { getUser, updateUser } from '../api/user'
import type { User } from '../records/user'
import { captureWarning, setSentryAnonymousTag, setSentryUser } from '../report'
import { useExperimentStore } from '../stores/useExperimentStore'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { usePlanStore } from '../stores/usePlanStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '../stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '../stores/useUserPreferencesStore'
import { useUserStreakStore } from '../stores/useUserStreakStore'
import { useUserVocabStore } from '../stores/useUserVocabStore'
import { loadLanguageConfigs } from '../texts/languages'
import { loadLocalization } from '../texts/loadLocalization'
import { useLocalization } from '../texts/useLocalization'
import { getAppsFlyerUid } from './attribution'
import { isSessionOutdated, requireSession } from './session'
import { isSignedIn, useAuth } from './useAuth'
import { clearOnboardingSelections } from './useUserOnboardingData'

/**
 * Loads the account of the signed-in learner into the stores. `showAccount` then opens the home. Returns null if there
 * is no account, or if it has no language because its creation was interrupted. Throws if the server can't be reached,
 * or if the session has ended.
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
  const flags = loadFeatureFlags(session)
  identifyLearner(user, session)
  void useUserStreakStore.getState().checkUserStreak() // not awaited: screens show the streak as unknown until it has loaded

  const [hasLanguages] = await Promise.all([
    useUserLanguagesStore.getState().fetchUserLanguages(user.id),
    loadLocalization(user.native_language),
    flags,
  ])
  requireSession(session)
  // The store is empty again if the learner has signed out and in since.
  if (!hasLanguages || !useUserLanguagesStore.getState().isLoaded) throw new Error('The languages are not known')

  const language = getUserActiveLanguage()?.language
  if (!language) return null
  loadInBackground(user, language)
  return user
}

/** Loads what the home can show later, and sends what the server has not received yet. */
function loadInBackground(user: User, language: string) {
  void useUserVocabStore.getState().loadVocab(language)
  void usePlanStore.getState().fetchPlan(language)
  void useNotificationSettingsStore.getState().fetchSettings(user.id)
  void useUserPreferencesStore.getState().fetchPreferences()
  void useUserStreakStore.getState().sendUnsentPractices()
}

/** Shows the learner as signed in, which opens the home. Does nothing if the learner has signed out since. */
export function showAccount(user: User) {
  if (!isSignedIn(user.id)) return
  useAuth.setState({ user, authInitialized: true, failedChecks: 0 })
  // Preloads the topics of the free chat and their icons. If this fails, the list of topics loads them again.
  useLocalization
    .getState()
    .getLocalizedTopics()
    .catch(() => {})
  clearOnboardingSelections()
}

/**
 * Loads the feature flags. They decide whether the learner gets the new or the classic screens, so this must finish
 * before a screen is shown.
 */
export const loadFeatureFlags = (session: Session | null) =>
  useExperimentStore.getState().refreshFeatureFlags(analytics, () => !isSessionOutdated(session))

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
