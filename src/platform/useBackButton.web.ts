import { useEffect, useEffectEvent } from 'react'
import { takeBack } from './browserBack'

export { pressBack } from './browserBack'

/** While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (active) return takeBack(() => onPress())
  }, [active])
}
