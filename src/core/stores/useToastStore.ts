import { getLocalizedText, type TextParams } from '../texts/useLocalization'
import { createToastStore } from './createToastStore'

/** The toast of the new screens. The classic ones use `useClassicToastStore`. */
export const useToastStore = createToastStore(5000, (messageKey: string, params?: TextParams) => ({
  message: getLocalizedText(messageKey, params),
}))
