/*
 * Builds toast stores whose texts come from a function of the caller. Showing a toast replaces the
 * current one and restarts the timer that clears it.
 */
import { create } from 'zustand'

type ToastState<Texts, TextKeys extends unknown[]> = {
  toast: (Texts & { variant: 'error' | 'info' }) | null
  showError: (...textKeys: TextKeys) => void
  showInfo: (...textKeys: TextKeys) => void
  clear: () => void
}

/** Creates a store that shows one toast at a time, for `durationMs`. */
export function createToastStore<Texts, TextKeys extends unknown[]>(
  durationMs: number,
  getTexts: (...textKeys: TextKeys) => Texts,
) {
  let hideTimer: ReturnType<typeof setTimeout> | undefined
  return create<ToastState<Texts, TextKeys>>()((set, get) => {
    const show = (variant: 'error' | 'info', textKeys: TextKeys) => {
      // Without this, a toast shown at 0 ms for 3000 ms would also remove one that replaced it at
      // 2000 ms, after only 1000 ms.
      clearTimeout(hideTimer)
      hideTimer = setTimeout(get().clear, durationMs)
      set({ toast: { ...getTexts(...textKeys), variant } })
    }
    return {
      toast: null,
      showError: (...textKeys) => show('error', textKeys),
      showInfo: (...textKeys) => show('info', textKeys),
      clear: () => {
        clearTimeout(hideTimer)
        set({ toast: null })
      },
    }
  })
}
