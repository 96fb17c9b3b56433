import { getUser, updateNativeLanguage } from '../api/user'
import { invalidateAfterNativeLanguageChange } from '../invalidateQueries'
import { captureError, captureWarning } from '../report'
import { showError } from '../stores/showError'
import { loadLocalization } from '../texts/loadLocalization'
import { getLearnerId, isSignedIn, useAuth } from './useAuth'

/** Changes the language of the app's texts. If the server has not saved it, shows an error and returns false. */
export async function saveNativeLanguage(native_language: string) {
  const learner = getLearnerId()
  try {
    await updateNativeLanguage(native_language)
  } catch (error) {
    showError('error.preferences.appLanguage.change')
    captureError('[native_language] Failed to change native language', error)
    return false
  }
  if (isSignedIn(learner)) {
    useAuth.setState(({ user }) => ({ user: user && { ...user, native_language } }))
    await showNativeLanguage(native_language)
  }
  return true
}

/** Reads the learner's account again. Another device may have changed the name, or the language of the app's texts. */
export async function readAccountAgain() {
  const { user: before } = useAuth.getState()
  const user = await getUser().catch((error) => captureWarning('[account] Failed to read the account again', error))
  // If the account has changed on this device since, the response may be outdated.
  if (!user || useAuth.getState().user !== before) return
  useAuth.setState({ user })
  if (user.native_language !== before?.native_language) await showNativeLanguage(user.native_language)
}

/** Replaces everything that the app shows in the learner's native language, except the plan. */
async function showNativeLanguage(language: string | null) {
  void invalidateAfterNativeLanguageChange()
  await loadLocalization(language)
}
