let isClosing = false

/** Nobody will hear an answer any more, but what is written to the device now stays. */
export const isPageClosing = () => isClosing

/** Calls when the page is closed or reloaded. */
export function onPageClosing(listener: () => void) {
  window.addEventListener('pagehide', listener)
  return () => window.removeEventListener('pagehide', listener)
}

if (typeof window !== 'undefined') {
  window.addEventListener('pagehide', () => (isClosing = true), { capture: true })
  window.addEventListener('pageshow', () => (isClosing = false))
}
