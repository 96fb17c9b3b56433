import { interpolate } from 'react-native-reanimated'
import { clamp01, lerp } from '@/design/progress'

/** Height of the visible part of the next card, above the front card. */
export const SLOT_OFFSET_Y = 18
const SLOT_SCALE_STEP = 0.15
const PEEK_SCALE = 1 - SLOT_SCALE_STEP
const BACK_SCALE = 0.78
const PEEK_OPACITY = 0.5
/** From this part of the animation on, a new card moves up behind the others. */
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

/** "drag": the learner moves the front card. "next" and "previous": the animation after a swipe. */
export type StackPhase = 'rest' | 'drag' | 'next' | 'previous'

export type StackState = {
  active: number
  count: number
  cardHeight: number
  phase: StackPhase
  /** Progress of the animation after a swipe. 0: just released. 1: finished. */
  settleProgress: number
  /** Vertical offset of the front card during a drag. */
  dragY: number
  /** Value of `dragY` when the card was released, where its animation starts. */
  releaseY: number
}

export type CardPose = {
  y: number
  scale: number
  opacity: number
  z: number
}

/**
 * Returns the card's position relative to the front card. 0: front. 1: next. -1: previous. The order is circular, so
 * no card is further away than half the number of cards.
 */
function getSlot(index: number, active: number, count: number) {
  'worklet'
  const slot = (((index - active) % count) + count) % count
  return slot > count / 2 ? slot - count : slot
}

/** Opacity of a card while it moves past another one. The smaller card is faint. */
function getPassingOpacity(scale: number, otherScale: number) {
  'worklet'
  return scale >= otherScale ? 1 : PEEK_OPACITY
}

/**
 * Returns position, size and opacity of one card. At rest, the next card is visible above the front card, the
 * previous one is behind it, and the others are hidden. During the animation after a swipe, `active` is already the new
 * front card, so each card moves to its `targetSlot`.
 */
export function cardPose(index: number, stack: StackState): CardPose {
  'worklet'
  const { count, phase, settleProgress, dragY, releaseY } = stack
  const progress = clamp01(settleProgress)
  const targetSlot = getSlot(index, stack.active, count)
  // Scaling around the centre moves the top edge down, so move the card up by the same distance.
  const peekY = -(SLOT_OFFSET_Y + (stack.cardHeight * SLOT_SCALE_STEP) / 2)

  const front = { y: 0, scale: 1, opacity: 1, z: Z.front }
  const peek = { y: peekY, scale: PEEK_SCALE, opacity: PEEK_OPACITY, z: Z.peek }
  const back = { y: 0, scale: BACK_SCALE, opacity: 1, z: Z.back }
  const hidden = { y: 0, scale: BACK_SCALE, opacity: 0, z: Z.hidden }

  if (targetSlot === 0) {
    if (phase === 'drag') return { ...front, y: dragY, z: Z.lifted }
    if (phase === 'next') {
      const scale = lerp(PEEK_SCALE, 1, progress)
      const leavingScale = lerp(1, count <= 2 ? PEEK_SCALE : BACK_SCALE, progress)
      return { y: lerp(peekY, 0, settleProgress), scale, opacity: getPassingOpacity(scale, leavingScale), z: Z.front }
    }
    if (phase === 'previous') {
      // With two cards, the previous card is also the next one, and starts from that position.
      const from = count <= 2 ? peek : back
      const scale = lerp(from.scale, 1, progress)
      const leavingScale = lerp(1, PEEK_SCALE, progress)
      return {
        y: lerp(from.y, 0, settleProgress),
        scale,
        opacity: getPassingOpacity(scale, leavingScale),
        z: scale >= leavingScale ? Z.frontRising : Z.frontBehind,
      }
    }
    return front
  }

  if (targetSlot === -1) {
    if (phase === 'next') {
      const scale = lerp(1, BACK_SCALE, progress)
      const z = scale > lerp(PEEK_SCALE, 1, progress) ? Z.recedeTop : Z.recedeBehind
      return { y: lerp(releaseY, 0, settleProgress), scale, opacity: 1, z }
    }
    if (phase === 'previous') {
      // Only with three cards, this one was the next card. With more, it was hidden, and the front card covers it.
      if (count > 3) return hidden
      return {
        y: lerp(peekY, 0, settleProgress),
        scale: lerp(PEEK_SCALE, BACK_SCALE, progress),
        opacity: PEEK_OPACITY,
        z: Z.back,
      }
    }
    return back
  }

  if (targetSlot === 1) {
    if (phase === 'next' && count <= 2) {
      const scale = lerp(1, PEEK_SCALE, progress)
      const enteringScale = lerp(PEEK_SCALE, 1, progress)
      const z = scale > enteringScale ? Z.recedeTop : Z.peek
      return { y: lerp(releaseY, peekY, settleProgress), scale, opacity: getPassingOpacity(scale, enteringScale), z }
    }
    if (phase === 'next') {
      const riseProgress = interpolate(settleProgress, [REPLENISH_START, 1], [0, 1], 'clamp')
      return { ...peek, y: lerp(0, peekY, riseProgress), scale: lerp(BACK_SCALE, PEEK_SCALE, riseProgress) }
    }
    if (phase === 'previous') {
      const scale = lerp(1, PEEK_SCALE, progress)
      const opacity = getPassingOpacity(scale, lerp(BACK_SCALE, 1, progress))
      return { y: lerp(releaseY, peekY, settleProgress), scale, opacity, z: Z.peekRising }
    }
    return peek
  }

  if (phase === 'previous' && targetSlot > 1) {
    return {
      y: lerp(peekY, 0, settleProgress),
      scale: lerp(PEEK_SCALE, BACK_SCALE, progress),
      opacity: lerp(PEEK_OPACITY, 0, progress),
      z: Z.back,
    }
  }
  return hidden
}
