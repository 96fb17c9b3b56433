/** Further than this up or down, a touch is a swipe and no longer a tap. */
export const VERTICAL_SWIPE_START: [number, number] = [-12, 12]

const MINIMUM_TRAVEL = 15
const MINIMUM_SPEED = 150

type Release = { translationY: number; velocityY: number }

/** Which way a swipe went when the finger left: either its travel or its speed is enough. */
export const swiped = {
  up: ({ translationY, velocityY }: Release) => translationY < -MINIMUM_TRAVEL || velocityY < -MINIMUM_SPEED,
  down: ({ translationY, velocityY }: Release) => translationY > MINIMUM_TRAVEL || velocityY > MINIMUM_SPEED,
}
