import type { RefObject } from 'react'
import type { DrawnView } from './viewCapture'

/** On phones a gesture says itself which scrolling it blocks; see the browser's version. */
export function useScrollGuard(_area: RefObject<DrawnView | null>, _isTaken: () => boolean) {}
