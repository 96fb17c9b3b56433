import { getUser, updateNativeLanguage } from '../api/user'
import { invalidateAfterNativeLanguageChange } from '../invalidateQueries'
import { captureWarning } from '../report'
import { loadLocalization } from '../texts/loadLocalization'
import { useLocalization } from '../texts/useLocalization'
import { saveToAccount } from './saveToAccount'
import { useAuth } from './useAuth'

/** Changes the language of the app's texts. Rejects if the server has not saved it. */
export async function saveNativeLanguage(native_language: string) {
  const isSaved = await saveToAccount(() => updateNativeLanguage(native_language))
  if (!isSaved) return
  useAuth.setState(({ user }) => ({ user: user && { ...user, native_language } }))
  await showNativeLanguage()
}

/** Reads the learner's account again. Another device may have changed the name, or the language of the app's texts. */
export async function readAccountAgain() {
  const { user: before } = useAuth.getState()
  const user = await getUser().catch((error) => captureWarning('[account] Failed to read the account again', error))
  // If the account has changed on this device since, the response may be outdated.
  if (!user || useAuth.getState().user !== before) return
  useAuth.setState({ user })
  await showNativeLanguage()
}

/** Loads the app's texts in the language of the learner's account. */
async function showNativeLanguage() {
  const language = useAuth.getState().user?.native_language
  if (!language || language === useLocalization.getState().nativeLanguage) return
  void invalidateAfterNativeLanguageChange()
  await loadLocalization(language)
}
