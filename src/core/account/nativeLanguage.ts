import { getUser, updateNativeLanguage } from '../api/user'
import { invalidateAfterNativeLanguageChange } from '../invalidateQueries'
import { captureWarning } from '../report'
import { loadLocalization } from '../texts/loadLocalization'
import { getLearnerId, isSignedIn, useAuth } from './useAuth'

/** Changes the language of the app's texts. Rejects if the server has not saved it. */
export async function saveNativeLanguage(native_language: string) {
  const learner = getLearnerId()
  await updateNativeLanguage(native_language)
  if (!isSignedIn(learner)) return
  useAuth.setState(({ user }) => ({ user: user && { ...user, native_language } }))
  await showNativeLanguage(native_language)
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
