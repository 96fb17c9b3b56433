/** Minimum vertical distance, in points, before a touch has a clear direction. */
const DIRECTION_LOCK = 8
const SIDEWAYS_BAILOUT = 16

const SWIPE_THRESHOLD = 120
const VELOCITY_THRESHOLD = 800

/** Returns whether a touch moves the page ("drag") or scrolls it. "wait": not clear yet. */
export function decideTouch(move: { horizontal: number; towardsHome: number }, canDragPage: boolean) {
  'worklet'
  const horizontal = Math.abs(move.horizontal)
  const vertical = Math.abs(move.towardsHome)
  if (horizontal > SIDEWAYS_BAILOUT && horizontal > vertical) return 'scroll'
  if (vertical < DIRECTION_LOCK) return 'wait'
  return canDragPage && move.towardsHome > 0 ? 'drag' : 'scroll'
}

export function isPageDismissed({ distance, speed }: { distance: number; speed: number }) {
  'worklet'
  return distance > SWIPE_THRESHOLD || speed > VELOCITY_THRESHOLD
}
