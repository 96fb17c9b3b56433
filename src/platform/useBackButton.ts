import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/** Kept here for the iPhone, which has no such button. */
let handlers: (() => void)[] = []

/** While `active`, Android's back button does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return
    const handler = () => onPress()
    handlers.push(handler)
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      handler()
      return true
    })
    return () => {
      handlers = handlers.filter((other) => other !== handler)
      listener.remove()
    }
  }, [active])
}

/** For a sheet whose closing means to leave the screen beneath it, too. */
export const pressBack = () => handlers.at(-1)?.()
