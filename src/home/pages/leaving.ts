/** Vertical distance in points from which on the direction of a touch is clear. */
const DIRECTION_LOCK = 8
const SIDEWAYS_BAILOUT = 16

const SWIPE_THRESHOLD = 120
const VELOCITY_THRESHOLD = 800

/** Returns whether a touch moves the page ("drag") or scrolls it. "wait": not clear yet. */
export function decideTouch(move: { aside: number; towardsHome: number }, mayLeave: boolean) {
  'worklet'
  const aside = Math.abs(move.aside)
  const upright = Math.abs(move.towardsHome)
  if (aside > SIDEWAYS_BAILOUT && aside > upright) return 'scroll'
  if (upright < DIRECTION_LOCK) return 'wait'
  return mayLeave && move.towardsHome > 0 ? 'drag' : 'scroll'
}

export function leavesPage({ distance, speed }: { distance: number; speed: number }) {
  'worklet'
  return distance > SWIPE_THRESHOLD || speed > VELOCITY_THRESHOLD
}
