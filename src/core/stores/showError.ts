import { useClassicToastStore } from './useClassicToastStore'
import { useToastStore } from './useToastStore'

type ErrorTexts =
  | 'error.auth.creation'
  | 'error.export'
  | 'error.network.connection'
  | 'error.onboarding.missingLanguage'
  | 'error.onboarding.missingLevel'
  | 'error.vocab.save'

/** What lies below the screens doesn't know which generation of them is showing, so it tells both. */
export function showError(texts: ErrorTexts) {
  useClassicToastStore.getState().showError(`${texts}.title`, `${texts}.message`)
  useToastStore.getState().showError(`${texts}.message`)
}
