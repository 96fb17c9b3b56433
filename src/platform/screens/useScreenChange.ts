import { useNavigationContainerRef } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

/** Calls `onChange` when the app shows another screen than at the time when `active` became true. */
export function useScreenChange(active: boolean, onChange: () => void) {
  const navigationRef = useNavigationContainerRef()
  const reportChange = useEffectEvent(onChange)
  useEffect(() => {
    const navigation = navigationRef.current
    if (!active || !navigation) return
    const getScreenKey = () => (navigation.getCurrentRoute() as { key: string } | undefined)?.key
    const screenKey = getScreenKey()
    return navigation.addListener('state', () => {
      if (getScreenKey() !== screenKey) reportChange()
    })
  }, [active, navigationRef])
}
