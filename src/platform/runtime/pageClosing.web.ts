let isClosing = false

/** While this is true, responses no longer arrive, but data can still be stored on the device. */
export const isPageClosing = () => isClosing

/** Calls `listener` when the page is closed or reloaded. */
export function onPageClosing(listener: () => void) {
  window.addEventListener('pagehide', listener)
  return () => window.removeEventListener('pagehide', listener)
}

/** Never calls `listener`: use `onPageClosing` in browsers. */
export const onForegroundChange = (_listener: (isInForeground: boolean) => void) => () => {}

if (typeof window !== 'undefined') {
  window.addEventListener('pagehide', () => (isClosing = true), { capture: true })
  window.addEventListener('pageshow', () => (isClosing = false))
}
