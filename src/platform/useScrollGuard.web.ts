import { type RefObject, useEffect, useEffectEvent } from 'react'
import type { DrawnView } from './viewCapture'

/** A browser scrolls as soon as a finger moves, unless it is told at the first movement that a gesture has taken it. */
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
