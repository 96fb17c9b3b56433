import { isTablet } from '@/design/type'
import { BRIMO_CLUSTER_ASPECT, BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y, CANVAS_VSCALE } from './pillConstants'

/**
 * Positions and sizes of the tutor, in artboard units. Several views draw the tutor in different ways. All of them
 * use these values, so that the tutor does not jump when one view replaces another.
 */
export const BRIMO_ARTBOARD_WIDTH = 804
export const BRIMO_ARTBOARD_HEIGHT = 1748

export const SPLASH_ARTBOARD = { width: BRIMO_ARTBOARD_WIDTH, height: BRIMO_ARTBOARD_HEIGHT } as const
export const SPLASH_PILL_BBOX = {
  ...BRIMO_PILL_BBOX,
  y: BRIMO_PILL_BBOX.y + BRIMO_PILL_BODY_TRANSLATE_Y,
} as const

/** How much higher the tutor is on the home, as a fraction of the artboard's height. */
export const BRIMO_HOME_CENTER_LIFT = isTablet ? 0 : 0.05
export const BRIMO_HOME_CENTER_LIFT_ARTBOARD = -BRIMO_HOME_CENTER_LIFT * BRIMO_ARTBOARD_HEIGHT
/** Vertical distance from the tutor's position in a conversation to its position on the home. */
export const BRIMO_HOME_Y_ARTBOARD_OFFSET = BRIMO_HOME_CENTER_LIFT_ARTBOARD - 160

/** Width of the four pills in the character's animation, as a fraction of the view's width. The view is square. */
export const BRIMO_CORE_PILL_RATIO = { width: 335 / 504 } as const

/**
 * Returns where the pills are at the end of the splash screen, in pixels. The artboard covers a view of the given
 * size.
 */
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

/** Returns how wide the character's square view must be, so that its pills are `clusterWidth` wide. */
export function brimoCoreContainerSideForClusterWidth(clusterWidth: number) {
  'worklet'
  return clusterWidth / BRIMO_CORE_PILL_RATIO.width
}

/** Returns the position and size of the view in which the pills follow the tutor's voice. */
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
