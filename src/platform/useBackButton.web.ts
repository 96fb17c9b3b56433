import { useEffect, useEffectEvent } from 'react'
import { addBackHandler } from './browserBack'

export { canPressBack, pressBack } from './browserBack'

/**
 * While `active`, the browser's Back button calls `onBack` instead of leaving the screen. Only the newest active
 * `onBack` is called.
 */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (active) return addBackHandler(() => onPress())
  }, [active])
}
