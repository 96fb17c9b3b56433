import { isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { analytics } from '@/platform/services/analytics'
import { endSession, supabase } from '../backend'
import { captureError, clearSentryUser, setSentryAnonymousTag } from '../report'
import { showError } from '../stores/showError'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { usePlanStore } from '../stores/usePlanStore'
import { useStreakLocalStore } from '../stores/useStreakLocalStore'
import { useUserLanguagesStore } from '../stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '../stores/useUserPreferencesStore'
import { useUserStreakStore } from '../stores/useUserStreakStore'
import { useUserVocabStore } from '../stores/useUserVocabStore'
import { loadLocalization } from '../texts/loadLocalization'
import { finishSignUp } from './finishSignUp'
import { loadAccount, loadFeatureFlags, showAccount } from './loadAccount'
import { isSessionOutdated } from './session'
import { restoreAnswers } from './unfinishedSignUp'
import { useAuth } from './useAuth'
import { clearOnboardingSelections } from './useUserOnboardingData'

/**
 * Shows the right screens after the app has started or the session has changed. There may be no session, an anonymous
 * one, or a learner's. Only reads the account, except that it finishes a sign-up. Never throws.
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
  // Someone who loses their session during the onboarding keeps the answers, and can still sign up with them. So keep
  // the screens, too: after `analytics.reset()`, the feature flags could be those of the other group.
  const { user, authInitialized } = useAuth.getState()
  const isInOnboarding = authInitialized && user === null
  if (user) clearOnboardingSelections()

  const loadingTexts = loadDeviceTexts() // at the same time as the feature flags
  if (!isInOnboarding) await loadFeatureFlags(null)
  // The texts can take long, and the previous learner's record must not be visible until then.
  if (!isSessionOutdated(null)) useAuth.setState({ user: null })
  await loadingTexts
  if (isSessionOutdated(null)) return
  clearSentryUser()
  setSentryAnonymousTag(false)
  showOnboarding()
}

async function checkAnonymous(session: Session) {
  clearSentryUser()
  setSentryAnonymousTag(true)
  useAuth.setState({ user: null })
  if (!useAuth.getState().authInitialized) await restoreAnswers(session.user.id)
  await loadDeviceTexts()
  if (!isSessionOutdated(session)) showOnboarding()
}

/** Loads the app's texts in the device's language. */
const loadDeviceTexts = () => loadLocalization(null)

/** Shows the screens for people without an account. */
const showOnboarding = () => useAuth.setState({ user: null, authInitialized: true, failedChecks: 0 })

async function checkLearner(session: Session) {
  try {
    const signUp = await restoreAnswers(session.user.id)
    if (signUp?.isRequested) return await finishSignUp()
    const user = await loadAccount()
    if (user) return showAccount(user)
    // Someone who has signed in, but has not answered the questions of the onboarding, starts from the beginning.
    if (!signUp && !useAuth.getState().authInitialized) return void endSession()
    await loadDeviceTexts()
    if (!isSessionOutdated(session)) showOnboarding()
  } catch (error) {
    if (isSessionOutdated(session)) return
    captureError('[checkUserStatus] Failed to get user', error)
    reportConnectionProblem()
  }
}

/** Counts the failure, so that `AuthController` repeats the check. Shows an error after the first failure. */
function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAuth.getState()
  useAuth.setState({ failedChecks: failedChecks + 1 })
  // While the app starts, no screen can show an error: `StartProblem` is shown instead.
  if (authInitialized && failedChecks === 0) showError('error.network.connection')
}
