const DISTANCE_THRESHOLD = 60
const VELOCITY_THRESHOLD = 400

/** Returns how far a dragged card moves: at most 24 points down or 36 points up. */
export function rubberBand(drag: number) {
  'worklet'
  return drag >= 0 ? 24 * Math.tanh(drag / 72) : 36 * Math.tanh(drag / 60)
}

/**
 * Returns the card that a swipe moves to the front: down the next, up the previous. Null: the swipe was too short
 * and slow.
 */
export function getSwipe(distance: number, velocity: number): 'next' | 'previous' | null {
  'worklet'
  if (Math.abs(distance) <= DISTANCE_THRESHOLD && Math.abs(velocity) <= VELOCITY_THRESHOLD) return null
  return (distance || velocity) > 0 ? 'next' : 'previous'
}

const SETTLE_MS = 420
const SETTLE_MS_FAST = 260.4
const MAX_FLICK_VELOCITY = 3000

/** Duration of the animation after a swipe. Faster swipes have a shorter one. */
export function settleDuration(velocity: number) {
  'worklet'
  const speed = Math.min(1, Math.abs(velocity) / MAX_FLICK_VELOCITY)
  return SETTLE_MS + (SETTLE_MS_FAST - SETTLE_MS) * speed
}
