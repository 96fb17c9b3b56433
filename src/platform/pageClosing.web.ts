let isClosing = false

/** Nobody will hear an answer any more, but what is written to the device now stays. */
export const isPageClosing = () => isClosing

/** Calls when the page is closed or reloaded. */
export function onPageClosing(listener: () => void) {
  window.addEventListener('pagehide', listener)
  return () => window.removeEventListener('pagehide', listener)
}

/** A page that is loaded anew still knows it; one that has been closed is forgotten. */
export const rememberForReload = (fact: string) => sessionStorage.setItem(fact, 'yes')

export const isRemembered = (fact: string) => sessionStorage.getItem(fact) !== null

if (typeof window !== 'undefined') {
  window.addEventListener('pagehide', () => (isClosing = true), { capture: true })
  window.addEventListener('pageshow', () => (isClosing = false))
}
