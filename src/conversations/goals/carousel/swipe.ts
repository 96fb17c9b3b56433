const DISTANCE_THRESHOLD = 60
const VELOCITY_THRESHOLD = 400

/** A card follows the finger as if on a rubber band: a little way down, somewhat more up. */
export function rubberBand(drag: number) {
  'worklet'
  return drag >= 0 ? 24 * Math.tanh(drag / 72) : 36 * Math.tanh(drag / 60)
}

/** What a release asks for: down brings the next card, up the previous one. */
export function swipeOf(distance: number, velocity: number): 'next' | 'previous' | null {
  'worklet'
  if (Math.abs(distance) <= DISTANCE_THRESHOLD && Math.abs(velocity) <= VELOCITY_THRESHOLD) return null
  return (distance || velocity) > 0 ? 'next' : 'previous'
}

const SETTLE_MS = 420
const SETTLE_MS_FAST = 260.4
const MAX_FLICK_VELOCITY = 3000

/** A faster flick settles sooner. */
export function settleDuration(velocity: number) {
  'worklet'
  const speed = Math.min(1, Math.abs(velocity) / MAX_FLICK_VELOCITY)
  return SETTLE_MS + (SETTLE_MS_FAST - SETTLE_MS) * speed
}
