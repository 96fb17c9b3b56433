import { getLocalizedText, type TextParams } from '../texts/useLocalization'
import { createToastStore } from './createToastStore'

/** The toast of the classic screens. `params` fill the placeholders of the message. */
export const useClassicToastStore = createToastStore(
  3000,
  (titleKey: string, messageKey?: string, params?: TextParams) => ({
    title: getLocalizedText(titleKey),
    message: messageKey && getLocalizedText(messageKey, params),
  }),
)
