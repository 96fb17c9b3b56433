export const TALK_BUTTON_SIZE = 175

/** Lengths of the talk button, for a button of size 1. */
export const DISC_RADIUS = 3 / 7
export const ARC_GAP = 3 / 175
export const ARC_WIDTH = 18 / 175
/** The full ring stays open by this much. */
const ARC_OPENING = 20 / 175

/** The disc's size while recording: in silence, and with the ring at the edge of the button. */
export const QUIET_SCALE = (DISC_RADIUS - ARC_WIDTH - ARC_GAP) / DISC_RADIUS
export const LOUDEST_SCALE = (0.5 - ARC_WIDTH - ARC_GAP) / DISC_RADIUS

const FULL_TURN = 2 * Math.PI
const UPPER_LEFT = (-120 / 360) * FULL_TURN

/** The arc around a disc: clockwise from the upper left, `progress` from 0 to 100. */
export function arcPath(size: number, scale: number, progress: number) {
  'worklet'
  if (progress === 0) return ''
  const radius = DISC_RADIUS * scale + ARC_GAP + ARC_WIDTH / 2
  const span = (progress / 100) * (FULL_TURN - ARC_OPENING / radius)
  const point = (angle: number) =>
    `${size * (0.5 + radius * Math.cos(angle))} ${size * (0.5 + radius * Math.sin(angle))}`
  const isLarge = span > Math.PI ? 1 : 0
  const r = size * radius
  return `M${point(UPPER_LEFT)}A${r} ${r} 0 ${isLarge} 1 ${point(UPPER_LEFT + span)}`
}
