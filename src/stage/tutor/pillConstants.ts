import { primitive } from '@/design/tokens'

/**
 * The four pills that stand for the tutor's voice. Lengths are in units of the character's artboard,
 * which is 804 wide; whoever draws the pills scales them. Tops and lefts count from the cluster's corner.
 */
const CLUSTER = { width: 292, height: 124, pillWidth: 64 } as const

export const BRIMO_CLUSTER_ASPECT = CLUSTER.width / CLUSTER.height
/** The live pills' layer is this much higher than the cluster, so that the loudest fit. */
export const CANVAS_VSCALE = 2.7
export const BRIMO_PILL_WIDTH = CLUSTER.pillWidth

/** Where the cluster stands on the artboard. */
export const BRIMO_PILL_BBOX = { x: 256, y: 760, width: CLUSTER.width, height: CLUSTER.height } as const
/** The cluster stands this much lower while a conversation runs. */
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
/** The heights in which the character's animation takes over from the pills. */
export const CORE_MATCH_PILL_HEIGHTS: PillHeights = [64, 96, 96, 64]

export const BRIMO_HEADER_CORE_CLUSTER_WIDTH = 55

export const BRIMO_PILL_SETTLE_MS = 250
export const BRIMO_HOME_SLIDE_SPRING = { damping: 18, stiffness: 90, mass: 1 } as const
/** The same, ended with the last pixel that can be seen: only then may another tutor take this one's place. */
export const BRIMO_HAND_OVER_SPRING = { ...BRIMO_HOME_SLIDE_SPRING, energyThreshold: 1e-4 } as const
