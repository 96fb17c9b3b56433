import { useEffect, useEffectEvent } from 'react'

/** While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return
    const handler = () => onPress()
    handlers.push(handler)
    doubleEntry()
    return () => {
      handlers.splice(handlers.indexOf(handler), 1)
    }
  }, [active])
}

const handlers: (() => void)[] = []

/** Whoever is still there after it did not leave on Back, and wants the next one as well. */
const LEAVING_MS = 200

/** Back can't be refused, only given something to take: a second entry of the history for the same screen. */
let doubled: string | undefined

/** The router's name for the entry. */
const currentEntry = (): string | undefined => window.history.state?.id

function doubleEntry() {
  const entry = currentEntry()
  if (entry === doubled) return
  window.history.pushState(window.history.state, '')
  doubled = entry
}

function handlePop(event: PopStateEvent) {
  if (!doubled || currentEntry() !== doubled) return
  doubled = undefined
  const handler = handlers.at(-1)
  // Nobody wants it any longer: the learner meant to leave.
  if (!handler) return window.history.back()
  // For the router nothing has happened.
  event.stopImmediatePropagation()
  handler()
  setTimeout(() => handlers.length > 0 && doubleEntry(), LEAVING_MS)
}

if (typeof window !== 'undefined') window.addEventListener('popstate', handlePop, { capture: true })
