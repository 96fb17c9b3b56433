import { create } from 'zustand'
import { getLocalizedText, type TextParams } from '../texts/useLocalization'

type ToastVariant = 'error' | 'info'

type ToastState = {
  toast: { message: string; variant: ToastVariant } | null
  /** Both take a text key. */
  showError: (messageKey: string, params?: TextParams) => void
  showInfo: (messageKey: string, params?: TextParams) => void
  clear: () => void
}

let hideTimer: ReturnType<typeof setTimeout> | undefined

/** The toast of the new screens. The classic ones use `useClassicToastStore`. */
export const useToastStore = create<ToastState>()((set, get) => {
  function show(variant: ToastVariant, messageKey: string, params?: TextParams) {
    set({ toast: { message: getLocalizedText(messageKey, params), variant } })
    clearTimeout(hideTimer)
    hideTimer = setTimeout(get().clear, 5000)
  }
  return {
    toast: null,
    showError: (messageKey, params) => show('error', messageKey, params),
    showInfo: (messageKey, params) => show('info', messageKey, params),
    clear: () => {
      clearTimeout(hideTimer)
      set({ toast: null })
    },
  }
})
