import { useEffect, useEffectEvent } from 'react'
import { BackHandler, DeviceEventEmitter } from 'react-native'

/** While `active`, Android's back button does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (!active) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      onPress()
      return true
    })
    return () => listener.remove()
  }, [active])
}

/** For what takes the button from the screen beneath it: lets that screen have its Back. */
export const pressBack = () => DeviceEventEmitter.emit('hardwareBackPress')
