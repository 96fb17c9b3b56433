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

const CARD_TRAVEL = 60
const CARD_SPEED = 400

export type SwipeDirection = 'up' | 'down'

/**
 * Returns the direction in which a released card leaves its stack, or null if it moves back. If distance and speed
 * disagree, "down" wins: in a practice that means to see the word again, which does no harm.
 */
export function getCardSwipe({ translationY, velocityY }: Release): SwipeDirection | null {
  'worklet'
  if (translationY > CARD_TRAVEL || velocityY > CARD_SPEED) return 'down'
  if (translationY < -CARD_TRAVEL || velocityY < -CARD_SPEED) return 'up'
  return null
}
