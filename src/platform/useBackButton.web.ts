import { useEffect, useEffectEvent } from 'react'
import { takeBack } from './browserBack'

/** While `active`, the browser's Back does this in place of leaving the screen. The latest to become so goes first. */
export function useBackButton(active: boolean, onBack: () => void, options?: { isOverlay: boolean }) {
  const onPress = useEffectEvent(onBack)
  useEffect(() => {
    if (active) return takeBack(() => onPress(), options)
  }, [active])
}

/** For a sheet whose closing means to leave the screen beneath it, too. */
export const pressBack = () => window.history.back()
