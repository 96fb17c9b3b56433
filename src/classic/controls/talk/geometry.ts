export const TALK_BUTTON_SIZE = 175

/** Lengths relative to the size of the button. */
export const DISC_RADIUS = 3 / 7
export const ARC_GAP = 3 / 175
export const ARC_WIDTH = 18 / 175
/** Gap between the two ends of the complete arc. */
const ARC_OPENING = 20 / 175

/** Scale of the disc while recording: in silence, and at the highest volume, when the arc reaches the button's edge. */
export const QUIET_SCALE = (DISC_RADIUS - ARC_WIDTH - ARC_GAP) / DISC_RADIUS
export const LOUDEST_SCALE = (0.5 - ARC_WIDTH - ARC_GAP) / DISC_RADIUS

const FULL_TURN = 2 * Math.PI
const UPPER_LEFT = (-120 / 360) * FULL_TURN

/** Returns the SVG path of the arc around the disc, clockwise from the upper left. `progress` is from 0 to 100. */
export function arcPath(size: number, scale: number, progress: number) {
  'worklet'
  if (progress === 0) return ''
  const radius = DISC_RADIUS * scale + ARC_GAP + ARC_WIDTH / 2
  const span = (progress / 100) * (FULL_TURN - ARC_OPENING / radius)
  const point = (angle: number) =>
    `${size * (0.5 + radius * Math.cos(angle))} ${size * (0.5 + radius * Math.sin(angle))}`
  const isLarge = span > Math.PI ? 1 : 0
  const radiusInPixels = size * radius
  return `M${point(UPPER_LEFT)}A${radiusInPixels} ${radiusInPixels} 0 ${isLarge} 1 ${point(UPPER_LEFT + span)}`
}
