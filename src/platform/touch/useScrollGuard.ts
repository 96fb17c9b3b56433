import type { RefObject } from 'react'
import type { DrawnView } from '../drawing/viewCapture'

/** Does nothing on phones, where the gesture itself blocks scrolling. */
export function useScrollGuard(_area: RefObject<DrawnView | null>, _isTaken: () => boolean) {}
