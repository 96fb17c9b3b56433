import { useEffect, useEffectEvent } from 'react'

/**
 * While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. Not
 * for a screen that gives way to another address meanwhile: the router would miscount its steps back.
 */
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

/**
 * Back can't be refused, only given something to take: a second entry of the history for the same screen. It stays when
 * nobody wants it any longer, for the next one who does: to step back over it could take a new screen along.
 */
function doubleEntry() {
  if (handlers.length === 0) return
  const { state } = window.history
  if (!state?.isDouble) window.history.pushState({ ...state, isDouble: true }, '')
  doubled = state?.id
}

function handlePop(event: PopStateEvent) {
  const handler = handlers.at(-1)
  if (!handler || window.history.state?.id !== doubled) return
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  handler()
  setTimeout(doubleEntry, NAVIGATION_MS)
}

if (typeof window !== 'undefined') window.addEventListener('popstate', handlePop, { capture: true })
