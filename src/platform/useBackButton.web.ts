import { useEffect, useEffectEvent } from 'react'

/** While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return
    const handler = () => onPress()
    const timer = setTimeout(() => {
      handlers.push(handler)
      doubleEntry()
    }, NAVIGATION_MS)
    return () => {
      clearTimeout(timer)
      handlers = handlers.filter((other) => other !== handler)
    }
  }, [active])
}

/** For what takes the keys of the screen beneath it: lets that screen have its Back. */
export const pressBack = () => window.history.back()

let handlers: (() => void)[] = []

/** By then the router has brought the browser's history up to date with a change of screens. */
const NAVIGATION_MS = 300

/**
 * Back can't be refused, only given something to take: a second entry of the history for the same screen. It stays when
 * nobody wants it any longer, for the next one who does. The lower entry is marked, for by then the router may have put
 * another screen in place of the upper one: whoever comes down to it has left both.
 */
function doubleEntry() {
  const { state } = window.history
  if (handlers.length === 0 || state?.isUpper) return
  window.history.replaceState({ ...state, isLower: true }, '')
  window.history.pushState({ ...state, isUpper: true }, '')
}

function handlePop(event: PopStateEvent) {
  const { state } = window.history
  if (!state?.isLower) return
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  const handler = handlers.at(-1)
  if (!handler) return window.history.back()
  window.history.replaceState({ ...state, isLower: false }, '')
  handler()
  setTimeout(doubleEntry, NAVIGATION_MS)
}

if (typeof window !== 'undefined') window.addEventListener('popstate', handlePop, { capture: true })
