import { useEffect, useEffectEvent } from 'react'

/** Sheets stand above what asks for this: they take the key before it gets here. */
export function useEscapeKey(active: boolean, onPress: () => void) {
  const press = useEffectEvent(onPress)
  useEffect(() => {
    if (!active) return
    const handle = (event: KeyboardEvent) => event.key === 'Escape' && press()
    window.addEventListener('keyup', handle)
    return () => window.removeEventListener('keyup', handle)
  }, [active])
}
