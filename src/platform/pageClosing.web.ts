let isClosing = false

/** Nobody will hear an answer any more, but what is written to the device now stays. */
export const isPageClosing = () => isClosing

/** Calls when the page is closed or reloaded. */
export function onPageClosing(listener: () => void) {
  window.addEventListener('pagehide', listener)
  return () => window.removeEventListener('pagehide', listener)
}

/** Never calls back: a page reports its end with `onPageClosing`. */
export const onForegroundChange = (_listener: (isInForeground: boolean) => void) => () => {}

/** A page that is loaded anew still knows it; one that has been closed is forgotten. */
export function rememberForReload(fact: string) {
  try {
    sessionStorage.setItem(fact, 'yes')
  } catch {} // a browser may be forbidden to keep anything
}

export function isRemembered(fact: string) {
  try {
    return sessionStorage.getItem(fact) !== null
  } catch {
    return false
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('pagehide', () => (isClosing = true), { capture: true })
  window.addEventListener('pageshow', () => (isClosing = false))
}
