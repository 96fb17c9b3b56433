import { type RefObject, useEffect, useEffectEvent } from 'react'
import type { DrawnView } from '../drawing/viewCapture'

/**
 * Keeps the browser from scrolling while `isTaken` returns true, because a gesture uses the touch. This only works
 * from the first movement of the finger on.
 */
export function useScrollGuard(area: RefObject<DrawnView | null>, isTaken: () => boolean) {
  const onMove = useEffectEvent((event: TouchEvent) => {
    if (event.cancelable && isTaken()) event.preventDefault()
  })
  useEffect(() => {
    const element = area.current as unknown as HTMLElement
    const listener = (event: TouchEvent) => onMove(event)
    element.addEventListener('touchmove', listener, { passive: false })
    return () => element.removeEventListener('touchmove', listener)
  }, [area])
}
