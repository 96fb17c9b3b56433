import { lerp } from '@/design/motion/progress'
import { PILL_HEIGHT } from '../../transcript/cardPosition'
import {
  BRIMO_HEADER_CORE_CLUSTER_WIDTH,
  BRIMO_PILL_BBOX,
  BRIMO_PILL_BODY_TRANSLATE_Y,
} from '../../tutor/pillConstants'
import { BRIMO_ARTBOARD_HEIGHT, BRIMO_ARTBOARD_WIDTH, BRIMO_HOME_Y_ARTBOARD_OFFSET } from '../../tutor/teleportGeometry'

// The tutor has two positions on the stage: large in the middle ("middle") and small in the header. The character and
// the pills move between them together.

const HEADER_BAR_HEIGHT = 64
const MIDDLE_SCALE = 0.55
const HEADER_CORE_WIDTH = 84

const OVERSHOOT_AMOUNT_PX = 28

export type StageGeometry = {
  /** Pixels per unit of the character's artboard. */
  coverScale: number
  viewportHeight: number
  /** Vertical middle of the header, in pixels. */
  headerCenterY: number
}

export type Travel = {
  /** 0 in the middle of the stage, 1 in the header. */
  morph: number
  /** 0 while the character moves beyond the header to bounce, 1 when it has settled. */
  settle: number
  /** 0 in the middle of the stage, 1 where the home shows the character. */
  towardsHome: number
  /** Vertical distance of the character from the middle of the stage when it is not in the header, in pixels. */
  endY: number
}

// Worklets can only call functions that are declared above them.
const PILL_CENTER = {
  x: BRIMO_PILL_BBOX.x + BRIMO_PILL_BBOX.width / 2,
  y: BRIMO_PILL_BBOX.y + BRIMO_PILL_BBOX.height / 2,
}

function stageTop(coverScale: number, viewportHeight: number) {
  'worklet'
  return (viewportHeight - BRIMO_ARTBOARD_HEIGHT * coverScale) / 2
}

export const headerCenterY = (topInset: number) => topInset + HEADER_BAR_HEIGHT / 2

/** Returns how far the character moves above the header before it settles, in pixels. It must not leave the window. */
export function overshootAmount(headerCenterY: number) {
  'worklet'
  return Math.min(OVERSHOOT_AMOUNT_PX, headerCenterY - PILL_HEIGHT / 2)
}

export function corePose(travel: Travel, { coverScale, viewportHeight, headerCenterY }: StageGeometry) {
  'worklet'
  const middleY = travel.endY + travel.towardsHome * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale
  const headerY = headerCenterY - viewportHeight / 2 - overshootAmount(headerCenterY) * (1 - travel.settle)
  const headerScale = HEADER_CORE_WIDTH / (BRIMO_ARTBOARD_WIDTH * coverScale)
  return {
    translateY: lerp(middleY, headerY, travel.morph),
    scale: lerp(MIDDLE_SCALE, headerScale, travel.morph),
  }
}

export function pillPose(travel: Travel, { coverScale, viewportHeight, headerCenterY }: StageGeometry) {
  'worklet'
  const middleY = (BRIMO_PILL_BODY_TRANSLATE_Y + travel.towardsHome * BRIMO_HOME_Y_ARTBOARD_OFFSET) * coverScale
  const headerY = headerCenterY - stageTop(coverScale, viewportHeight) - PILL_CENTER.y * coverScale
  const overshoot = overshootAmount(headerCenterY) * (1 - travel.settle) * travel.morph
  const headerScale = BRIMO_HEADER_CORE_CLUSTER_WIDTH / (BRIMO_PILL_BBOX.width * coverScale)
  return {
    translateY: lerp(middleY, headerY, travel.morph) - overshoot,
    scale: lerp(1, headerScale, travel.morph),
  }
}

/** Returns the lower edge of the pills in the middle of the stage, in pixels from the top of the viewport. */
export function bodyPillsBottom({ coverScale, viewportHeight }: Pick<StageGeometry, 'coverScale' | 'viewportHeight'>) {
  const bottom = BRIMO_PILL_BBOX.y + BRIMO_PILL_BBOX.height + BRIMO_PILL_BODY_TRANSLATE_Y
  return stageTop(coverScale, viewportHeight) + bottom * coverScale
}
