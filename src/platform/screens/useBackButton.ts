import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { addBackHandler } from './backHandlers'

export { canPressBack, pressBack } from './backHandlers'

/**
 * While `active`, the back button of Android or the browser calls `onBack` instead of leaving the screen. Only the
 * newest active `onBack` is called. Those of covered screens are skipped.
 */
export function useBackButton(active: boolean, onBack: () => void) {
  const isFocused = useIsFocused()
  const onPress = useEffectEvent(onBack)
  // Read this at each press. If the handler were removed while its screen is covered, it would return as the newest
  // one, and could end a talk before its transcript is closed.
  const isInFront = useEffectEvent(() => isFocused)
  useEffect(() => {
    if (active) return addBackHandler({ onPress: () => onPress(), isInFront: () => isInFront() })
  }, [active])
}
