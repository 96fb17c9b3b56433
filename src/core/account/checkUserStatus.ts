import { isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/analytics'
import { attribution } from '@/platform/attribution'
import { updateUser } from '../api/user'
import { supabase } from '../backend'
import type { User } from '../records/user'
import { captureWarning, clearSentryUser, setSentryAnonymousTag, setSentryUser } from '../report'
import { useExperimentStore } from '../stores/useExperimentStore'
import { useModalLoadingStore } from '../stores/useModalLoadingStore'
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
import { goOnWithoutAccount, isOutdated, reportConnectionProblem } from './account'
import { getAppsFlyerUid } from './attribution'
import { findOrCreateUser } from './findOrCreateUser'
import { resumeSignUp } from './unfinishedSignUp'
import { useAuth } from './useAuth'

/**
 * Brings the account in line with the session: nobody, someone anonymous, or a learner. Never fails.
 *
 * Checks may overlap. Before one changes what the learner sees, it makes sure that its session is still the held one.
 * (Letting only the newest check go on would not do: it ends at once while an older one creates the account.)
 */
export async function checkUserStatus() {
  const { session } = useAuth.getState()
  if (session === undefined) await openStoredSession()
  else if (!session) await checkWithoutSession()
  else if (session.user.is_anonymous) await checkAnonymous(session)
  else await checkLearner(session)
}

/** The provider starts a check when it learns of the session. */
async function openStoredSession() {
  const { data, error } = await supabase.auth.getSession()
  if (isAuthRetryableFetchError(error)) reportConnectionProblem()
  else useAuth.setState({ session: data.session })
}

async function checkWithoutSession() {
  // First of all, so that the next person never meets the words of the last one.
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

  const texts = loadTextsOfDevice(null) // meanwhile
  await findGeneration(null)
  if (await texts) {
    clearSentryUser()
    setSentryAnonymousTag(false)
    publish(null)
  }
}

async function checkAnonymous(session: Session) {
  clearSentryUser()
  setSentryAnonymousTag(true)
  useAuth.setState({ user: null })
  if (!useAuth.getState().authInitialized) await resumeSignUp(session.user.id)
  if (await loadTextsOfDevice(session)) publish(null)
}

/** Settled before a screen shows: which generation of them that is. */
const findGeneration = (session: Session | null) =>
  useExperimentStore.getState().refreshFeatureFlags(analytics, () => !isOutdated(session))

/** Says whether the session is still the held one afterwards. */
async function loadTextsOfDevice(session: Session | null) {
  await loadLocalization(null)
  return !isOutdated(session)
}

/** Ends the check, and with it the splash. */
function publish(user: User | null) {
  useAuth.setState({ user, signedInNoAccount: false, authInitialized: true, failedChecks: 0 })
}

async function checkLearner(session: Session) {
  const { signedInNoAccount: resumed } = useAuth.getState()
  setSentryUser(session.user.id)
  setSentryAnonymousTag(false)
  loadLanguageConfigs().catch(() => {}) // beside the learner's record, to save a round trip
  try {
    const user = await findOrCreateUser(session)
    if (!user || isOutdated(session)) return
    // Before `introduce`, which makes the analytics client request the flags as well: a second request waits for the
    // first. The client sends the first one after both calls, so it already names the learner.
    const generation = findGeneration(session)
    introduce(user, session)
    void useUserStreakStore.getState().checkUserStreak() // shown as unknown until it is there

    const [hasLanguages] = await Promise.all([
      useUserLanguagesStore.getState().fetchUserLanguages(user.id),
      loadLocalization(user.native_language),
      generation,
    ])
    if (isOutdated(session)) return
    if (!hasLanguages) return reportConnectionProblem()

    const language = getUserActiveLanguage()?.language
    if (!language) return goOnWithoutAccount() // its creation was cut short: there is nothing to show yet
    void useUserVocabStore.getState().loadVocab(language)
    // After a sign-in without an account the plan is written by whoever continues the onboarding.
    if (!resumed) void usePlanStore.getState().fetchPlan(language)
    void useNotificationSettingsStore.getState().fetchSettings(user.id)
    void useUserPreferencesStore.getState().fetchPreferences()
    void useUserStreakStore.getState().sendUnsentPractices()
    publish(user)
    void useLocalization.getState().getLocalizedTopics() // the home offers them, with their icons
  } finally {
    useModalLoadingStore.getState().setLoading(false)
  }
}

/** Tells the outside services who the learner is. Nothing waits for them. */
function introduce(user: User, session: Session) {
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
