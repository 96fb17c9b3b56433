import { isTablet } from '@/design/type'
import { BRIMO_CLUSTER_ASPECT, BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y, CANVAS_VSCALE } from './pillConstants'

/**
 * The tutor passes between surfaces that draw it in different ways. They all take its place from here,
 * so that one drawing lands exactly where the one before it stood. Units are the artboard's.
 */
export const BRIMO_ARTBOARD_WIDTH = 804
export const BRIMO_ARTBOARD_HEIGHT = 1748

export const SPLASH_ARTBOARD = { width: BRIMO_ARTBOARD_WIDTH, height: BRIMO_ARTBOARD_HEIGHT } as const
export const SPLASH_PILL_BBOX = {
  ...BRIMO_PILL_BBOX,
  y: BRIMO_PILL_BBOX.y + BRIMO_PILL_BODY_TRANSLATE_Y,
} as const

/** How far the home lifts the tutor, as a part of the artboard's height. */
export const BRIMO_HOME_CENTER_LIFT = isTablet ? 0 : 0.05
export const BRIMO_HOME_CENTER_LIFT_ARTBOARD = -BRIMO_HOME_CENTER_LIFT * BRIMO_ARTBOARD_HEIGHT
/** From the tutor's place in a conversation to its place on the home. */
export const BRIMO_HOME_Y_ARTBOARD_OFFSET = BRIMO_HOME_CENTER_LIFT_ARTBOARD - 160

/** The part of its square view that the character's animation fills with the four pills. */
export const BRIMO_CORE_PILL_RATIO = { width: 335 / 504 } as const

/** Where the splash leaves the pills, in pixels of a view that its artboard covers. */
export function computeSplashEndPillRect(width: number, height: number) {
  'worklet'
  const scale = Math.max(width / SPLASH_ARTBOARD.width, height / SPLASH_ARTBOARD.height)
  return {
    x: SPLASH_PILL_BBOX.x * scale + (width - SPLASH_ARTBOARD.width * scale) / 2,
    y: SPLASH_PILL_BBOX.y * scale + (height - SPLASH_ARTBOARD.height * scale) / 2,
    width: SPLASH_PILL_BBOX.width * scale,
    height: SPLASH_PILL_BBOX.height * scale,
  }
}

/** The side of the square view in which the character draws its pills `clusterWidth` wide. */
export function brimoCoreContainerSideForClusterWidth(clusterWidth: number) {
  'worklet'
  return clusterWidth / BRIMO_CORE_PILL_RATIO.width
}

/** The layer of the live pills on the stage, centred on the place of the cluster. */
export function pillFrame(coverScale: number) {
  const { x, y, width, height } = BRIMO_PILL_BBOX
  const frameWidth = width * coverScale
  const frameHeight = (frameWidth / BRIMO_CLUSTER_ASPECT) * CANVAS_VSCALE
  return {
    width: frameWidth,
    height: frameHeight,
    left: (x + width / 2) * coverScale - frameWidth / 2,
    top: (y + height / 2) * coverScale - frameHeight / 2,
  }
}
