import { create } from 'zustand'
import { getLocalizedText, type TextParams } from '../texts/useLocalization'

type ToastVariant = 'error' | 'info'

type ToastState = {
  toast: { title: string; message?: string; variant: ToastVariant } | null
  /** Both take text keys. `params` fill the placeholders of the message. */
  showError: (titleKey: string, messageKey?: string, params?: TextParams) => void
  showInfo: (titleKey: string, messageKey?: string, params?: TextParams) => void
  clear: () => void
}

let hideTimer: ReturnType<typeof setTimeout> | undefined

export const useClassicToastStore = create<ToastState>()((set, get) => {
  function show(variant: ToastVariant, titleKey: string, messageKey?: string, params?: TextParams) {
    const message = messageKey && getLocalizedText(messageKey, params)
    set({ toast: { title: getLocalizedText(titleKey), message, variant } })
    clearTimeout(hideTimer)
    hideTimer = setTimeout(get().clear, 3000)
  }
  return {
    toast: null,
    showError: (titleKey, messageKey, params) => show('error', titleKey, messageKey, params),
    showInfo: (titleKey, messageKey, params) => show('info', titleKey, messageKey, params),
    clear: () => {
      clearTimeout(hideTimer)
      set({ toast: null })
    },
  }
})
