import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/** While `active`, Android's back button does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void, _options?: { inBrowser: boolean }) {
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
