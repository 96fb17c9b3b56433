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
      settle()
    }, NAVIGATION_MS)
    return () => {
      clearTimeout(timer)
      handlers = handlers.filter((other) => other !== handler)
      setTimeout(settle, NAVIGATION_MS)
    }
  }, [active, inBrowser])
}

let handlers: (() => void)[] = []

/** By then the router has brought the browser's history up to date with a change of screens. */
const NAVIGATION_MS = 300

/** Back can't be refused, only given something to take: a second entry of the history for the same screen. */
let doubled: string | undefined

/** The router's name for the entry. */
const currentEntry = (): string | undefined => window.history.state?.id

/** The second entry is there as long as somebody wants it. One that lies beneath another screen has to stay. */
function settle() {
  const isDoubled = currentEntry() === doubled
  if (handlers.length > 0 && !isDoubled) {
    window.history.pushState(window.history.state, '')
    doubled = currentEntry()
  } else if (handlers.length === 0 && doubled && isDoubled) {
    removing = true
    window.history.back()
  }
}

let removing = false

function handlePop(event: PopStateEvent) {
  if (currentEntry() !== doubled || !(removing || handlers.length > 0)) return
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  doubled = undefined
  if (!removing) handlers.at(-1)?.()
  removing = false
  setTimeout(settle, NAVIGATION_MS)
}

if (typeof window !== 'undefined') window.addEventListener('popstate', handlePop, { capture: true })
