import { primitive } from '@/design/tokens'

/**
 * The four pills that represent the tutor's voice. Lengths are in units of the character's artboard, which is 804
 * wide. `top` and `left` are relative to the group of pills.
 */
const CLUSTER = { width: 292, height: 124, pillWidth: 64 } as const

export const BRIMO_CLUSTER_ASPECT = CLUSTER.width / CLUSTER.height
/**
 * Height of the view for moving pills, relative to the group of still pills. The pills of the loudest voice fit into
 * it.
 */
export const CANVAS_VSCALE = 2.7
export const BRIMO_PILL_WIDTH = CLUSTER.pillWidth

/** Position and size of the group on the artboard. */
export const BRIMO_PILL_BBOX = { x: 256, y: 760, width: CLUSTER.width, height: CLUSTER.height } as const
/** The group is this much lower during a conversation. */
export const BRIMO_PILL_BODY_TRANSLATE_Y = 52

const { blue, yellow, pink } = primitive.brand

export const BRIMO_PILL_SPECS = [
  { color: blue, top: 14, h: 96, left: 0 },
  { color: yellow, top: 0, h: 124, left: 76 },
  { color: pink, top: 0, h: 124, left: 152 },
  { color: blue, top: 30, h: 64, left: 228 },
] as const

export type PillHeights = readonly [number, number, number, number]

export const BRIMO_DEFAULT_PILL_HEIGHTS: PillHeights = [96, 124, 124, 64]
/** Heights of the pills in the first frame of the character's animation. */
export const CORE_MATCH_PILL_HEIGHTS: PillHeights = [64, 96, 96, 64]

export const BRIMO_HEADER_CORE_CLUSTER_WIDTH = 55

export const BRIMO_PILL_SETTLE_MS = 250
export const BRIMO_HOME_SLIDE_SPRING = { damping: 18, stiffness: 90, mass: 1 } as const
/**
 * The same spring, but it ends as soon as no movement is visible. Another view of the tutor then replaces this one.
 */
export const BRIMO_HAND_OVER_SPRING = { ...BRIMO_HOME_SLIDE_SPRING, energyThreshold: 1e-4 } as const
