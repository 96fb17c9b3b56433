import { useClassicToastStore } from './useClassicToastStore'
import { useToastStore } from './useToastStore'

type ErrorTexts =
  | 'error.account.name'
  | 'error.auth.creation'
  | 'error.conversation.init'
  | 'error.export'
  | 'error.network.connection'
  | 'error.preferences.appLanguage.change'
  | 'error.vocab.load'
  | 'error.vocab.save'
  | 'settings.account.delete.error'

/** Shows an error in both generations of screens, because code in `core/` does not know which one is visible. */
export function showError(texts: ErrorTexts) {
  useClassicToastStore.getState().showError(`${texts}.title`, `${texts}.message`)
  useToastStore.getState().showError(`${texts}.message`)
}
