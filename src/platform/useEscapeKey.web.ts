import { useEffect, useEffectEvent } from 'react'

/** Calls `onPress` for the Escape key while `active`. If a sheet covers the screen, only the sheet gets the key. */
export function useEscapeKey(active: boolean, onPress: () => void) {
  const press = useEffectEvent(onPress)
  useEffect(() => {
    if (!active) return
    // A `<dialog>` closes when the key goes down. The key then goes up outside it, but must not close anything else.
    let wasPressedHere = false
    function handleKeyDown({ target }: KeyboardEvent) {
      wasPressedHere = !(target as Element).closest('dialog')
    }
    const handleKeyUp = ({ key }: KeyboardEvent) => key === 'Escape' && wasPressedHere && press()
    window.addEventListener('keydown', handleKeyDown)
    window.addEventListener('keyup', handleKeyUp)
    return () => {
      window.removeEventListener('keydown', handleKeyDown)
      window.removeEventListener('keyup', handleKeyUp)
    }
  }, [active])
}
