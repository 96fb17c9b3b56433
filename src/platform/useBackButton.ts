import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'

/** Android's back button. The handler says whether it has done something; else the button goes back a screen. */
export function useBackButton(handler: () => boolean) {
  const onPress = useEffectEvent(handler)
  useEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => onPress())
    return () => listener.remove()
  }, [])
}
