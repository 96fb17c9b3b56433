import { interpolate } from 'react-native-reanimated'
import { clamp01, lerp } from '@/design/progress'

/** How far the next card's top edge shows above the front card's. */
export const SLOT_OFFSET_Y = 18
const SLOT_SCALE_STEP = 0.15
const PEEK_SCALE = 1 - SLOT_SCALE_STEP
const BACK_SCALE = 0.78
const PEEK_OPACITY = 0.5
/** Part of the settling after which a new card begins to rise behind the others. */
const REPLENISH_START = 0.6

const Z = {
  hidden: -10,
  recedeBehind: 9,
  back: 10,
  frontBehind: 12,
  peek: 20,
  peekRising: 25,
  front: 30,
  frontRising: 31,
  lifted: 40,
  recedeTop: 41,
}

/** What moves the stack: a finger, or a swipe on its way to the next or the previous card. */
export type Swipe = 'rest' | 'drag' | 'next' | 'previous'

export type StackState = {
  active: number
  count: number
  cardHeight: number
  swipe: Swipe
  /** How far a swipe has settled: 0 at the release, 1 at rest. */
  settled: number
  /** The front card's offset under the finger. */
  dragY: number
  /** The same at the moment of the release: where the leaving card sets off. */
  releaseY: number
}

export type CardPose = {
  y: number
  scale: number
  opacity: number
  z: number
}

/** The places of a ring are at most half its length apart. */
function slotOf(index: number, active: number, count: number) {
  'worklet'
  const slot = (((index - active) % count) + count) % count
  return slot > count / 2 ? slot - count : slot
}

/** A card that is smaller than the one it passes shows faintly. */
function passing(scale: number, otherScale: number) {
  'worklet'
  return scale >= otherScale ? 1 : PEEK_OPACITY
}

/** Where one card of the stack stands: one in front, the next above it, the previous one behind, the others hidden. */
export function cardPose(index: number, stack: StackState): CardPose {
  'worklet'
  const { count, swipe, settled, dragY, releaseY } = stack
  const p = clamp01(settled)
  const slot = slotOf(index, stack.active, count)
  // The scale about the middle takes part of the edge away again.
  const peekY = -(SLOT_OFFSET_Y + (stack.cardHeight * SLOT_SCALE_STEP) / 2)

  const front = { y: 0, scale: 1, opacity: 1, z: Z.front }
  const peek = { y: peekY, scale: PEEK_SCALE, opacity: PEEK_OPACITY, z: Z.peek }
  const back = { y: 0, scale: BACK_SCALE, opacity: 1, z: Z.back }
  const hidden = { y: 0, scale: BACK_SCALE, opacity: 0, z: Z.hidden }

  if (slot === 0) {
    if (swipe === 'drag') return { ...front, y: dragY, z: Z.lifted }
    if (swipe === 'next') {
      const scale = lerp(PEEK_SCALE, 1, p)
      const leaving = lerp(1, count <= 2 ? PEEK_SCALE : BACK_SCALE, p)
      return { y: lerp(peekY, 0, settled), scale, opacity: passing(scale, leaving), z: Z.front }
    }
    if (swipe === 'previous') {
      // Of two cards the other one is always the next: it comes from there.
      const from = count <= 2 ? peek : back
      const scale = lerp(from.scale, 1, p)
      const leaving = lerp(1, PEEK_SCALE, p)
      return {
        y: lerp(from.y, 0, settled),
        scale,
        opacity: passing(scale, leaving),
        z: scale >= leaving ? Z.frontRising : Z.frontBehind,
      }
    }
    return front
  }

  if (slot < 0 && slot >= -1.5) {
    if (swipe === 'next') {
      const scale = lerp(1, BACK_SCALE, p)
      const z = scale > lerp(PEEK_SCALE, 1, p) ? Z.recedeTop : Z.recedeBehind
      return { y: lerp(releaseY, 0, settled), scale, opacity: 1, z }
    }
    if (swipe === 'previous') {
      return {
        y: lerp(peekY, 0, settled),
        scale: lerp(PEEK_SCALE, BACK_SCALE, p),
        opacity: PEEK_OPACITY,
        z: Z.back,
      }
    }
    return back
  }

  if (slot > 0 && slot <= 1.5) {
    if (swipe === 'next' && count <= 2) {
      const scale = lerp(1, PEEK_SCALE, p)
      const entering = lerp(PEEK_SCALE, 1, p)
      const z = scale > entering ? Z.recedeTop : Z.peek
      return { y: lerp(releaseY, peekY, settled), scale, opacity: passing(scale, entering), z }
    }
    if (swipe === 'next') {
      const risen = interpolate(settled, [REPLENISH_START, 1], [0, 1], 'clamp')
      return { ...peek, y: lerp(0, peekY, risen), scale: lerp(BACK_SCALE, PEEK_SCALE, risen) }
    }
    if (swipe === 'previous') {
      const scale = lerp(1, PEEK_SCALE, p)
      const opacity = passing(scale, lerp(BACK_SCALE, 1, p))
      return { y: lerp(releaseY, peekY, settled), scale, opacity, z: Z.peekRising }
    }
    return peek
  }

  if (swipe === 'previous' && slot > 1.5) {
    return {
      y: lerp(peekY, 0, settled),
      scale: lerp(PEEK_SCALE, BACK_SCALE, p),
      opacity: lerp(PEEK_OPACITY, 0, p),
      z: Z.back,
    }
  }
  return hidden
}
