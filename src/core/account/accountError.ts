import { useToastStore as useClassicToastStore } from '../stores/useClassicToastStore'
import { useToastStore } from '../stores/useToastStore'

type ErrorTexts =
  | 'error.auth.creation'
  | 'error.network.connection'
  | 'error.onboarding.missingLanguage'
  | 'error.onboarding.missingLevel'

/** The account doesn't know which generation of screens is showing, so it tells both. */
export function showAccountError(texts: ErrorTexts) {
  useClassicToastStore.getState().showError(`${texts}.title`, `${texts}.message`)
  useToastStore.getState().showError(`${texts}.message`)
}
