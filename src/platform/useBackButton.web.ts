import { useEffect, useEffectEvent } from 'react'

/** While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void, { inBrowser } = { inBrowser: true }) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active || !inBrowser) return
    const handler = () => onPress()
    const timer = setTimeout(() => {
      handlers.push(handler)
      doubleEntry()
    }, NAVIGATION_MS)
    return () => {
      clearTimeout(timer)
      handlers = handlers.filter((other) => other !== handler)
    }
  }, [active, inBrowser])
}

let handlers: (() => void)[] = []

/** By then the router has brought the browser's history up to date with a change of screens. */
const NAVIGATION_MS = 300

/** The router's name for the entry that has a double. */
let doubled: string | undefined
let standsOnDouble = false

/**
 * Back can't be refused, only given something to take: a second entry of the history for the same screen. It stays when
 * nobody wants it any longer, for the next one who does; the next step back then leads over both.
 */
function doubleEntry() {
  if (handlers.length === 0) return
  const { state } = window.history
  if (!state?.isDouble) window.history.pushState({ ...state, isDouble: true }, '')
  doubled = state?.id
  standsOnDouble = true
}

function handlePop(event: PopStateEvent) {
  const handler = handlers.at(-1)
  const { state } = window.history
  const leavesDouble = standsOnDouble && !state?.isDouble
  standsOnDouble = Boolean(state?.isDouble)
  if (state?.id !== doubled || !(handler || leavesDouble)) return
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  if (!handler) return window.history.back()
  handler()
  setTimeout(doubleEntry, NAVIGATION_MS)
}

if (typeof window !== 'undefined') window.addEventListener('popstate', handlePop, { capture: true })
