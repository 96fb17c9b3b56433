/** A finger must travel this far up or down before it is clear what it does. */
const DIRECTION_LOCK = 8
const SIDEWAYS_BAILOUT = 16

const SWIPE_THRESHOLD = 120
const VELOCITY_THRESHOLD = 800

/** Whether a touch drags the page away, is left to the page's own scrolling, or can't be told yet. */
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
