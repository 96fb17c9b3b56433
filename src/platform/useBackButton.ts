import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/**
 * The handlers given to `BackHandler`. `pressBack` calls them directly, because `BackHandler` does nothing on
 * iPhones.
 */
let handlers: (() => void)[] = []

/**
 * The second of two presses within this time is ignored. If the first one closed a transcript, the second would end the
 * talk.
 */
const QUICK_PRESS_MS = 300
let pressedAt = Number.NEGATIVE_INFINITY

/**
 * While `active`, Android's back button calls `onBack` instead of leaving the screen. Only the newest active `onBack`
 * is called.
 */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return
    const handler = () => onPress()
    handlers.push(handler)
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      const isQuick = Date.now() < pressedAt + QUICK_PRESS_MS
      pressedAt = Date.now()
      if (!isQuick) handler()
      return true
    })
    return () => {
      handlers = handlers.filter((other) => other !== handler)
      listener.remove()
    }
  }, [active])
}

/**
 * Calls the newest handler, as the back button would. `BottomSheet` uses this to close a sheet together with its
 * screen.
 */
export const pressBack = () => handlers.at(-1)?.()

/** Returns whether a sheet, a conversation or another page of the home is open, which the back button would close. */
export const canPressBack = () => handlers.length > 0
