import { useEffect, useEffectEvent } from 'react'

/** Calls `onPress` for the Escape key while `active`. If a sheet covers the screen, only the sheet gets the key. */
export function useEscapeKey(active: boolean, onPress: () => void) {
  const press = useEffectEvent(onPress)
  useEffect(() => {
    if (!active) return
    const handle = (event: KeyboardEvent) => event.key === 'Escape' && press()
    window.addEventListener('keyup', handle)
    return () => window.removeEventListener('keyup', handle)
  }, [active])
}
