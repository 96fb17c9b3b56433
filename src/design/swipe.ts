/** A touch that moves further up or down than this is a swipe, not a tap. */
export const VERTICAL_SWIPE_START: [number, number] = [-12, 12]

const MINIMUM_TRAVEL = 15
const MINIMUM_SPEED = 150

type Release = { translationY: number; velocityY: number }

/**
 * Returns whether a released touch was a swipe in this direction. Either its distance or its speed must be large
 * enough.
 */
export const isSwipe = {
  up: ({ translationY, velocityY }: Release) => translationY < -MINIMUM_TRAVEL || velocityY < -MINIMUM_SPEED,
  down: ({ translationY, velocityY }: Release) => translationY > MINIMUM_TRAVEL || velocityY > MINIMUM_SPEED,
}
