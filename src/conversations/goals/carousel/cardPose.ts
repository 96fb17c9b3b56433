import { clamp01, lerp, ramp } from '@/design/progress'

/** Height of the visible part of the next card, above the front card. */
export const SLOT_OFFSET_Y = 18
const SLOT_SCALE_STEP = 0.15
/** Scale of the next card. */
const NEXT_SCALE = 1 - SLOT_SCALE_STEP
/** Scale of the previous card, which is behind the front card, and of the hidden cards. */
const BACK_SCALE = 0.78
/** Opacity of the next card, and of a card while it moves past a larger one. */
const PEEK_OPACITY = 0.5
/** Progress of the animation at which the new next card starts to move up from behind the front card. */
const REPLENISH_START = 0.6

/** Drawing order. While a card enters the front and the old front card leaves it, the larger of the two covers the other. */
const Z_INDEX = { hidden: 0, previous: 1, behindNext: 2, next: 3, front: 4, aboveFront: 5 }

/**
 * "drag": the learner moves the front card. "next" and "previous": the animation after a swipe, which moves that card to
 * the front.
 */
export type StackPhase = 'rest' | 'drag' | 'next' | 'previous'

export type StackState = {
  /** Index of the front card. It changes when a swipe is released, before the animation. */
  activeIndex: number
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

const FRONT_POSE: CardPose = { y: 0, scale: 1, opacity: 1, z: Z_INDEX.front }
const PREVIOUS_POSE: CardPose = { y: 0, scale: BACK_SCALE, opacity: 1, z: Z_INDEX.previous }
const HIDDEN_POSE: CardPose = { y: 0, scale: BACK_SCALE, opacity: 0, z: Z_INDEX.hidden }

/**
 * Returns the card's position relative to the front card. 0: front. 1: next. -1: previous. The order is circular, so
 * no card is further away than half the number of cards.
 */
function getSlot(index: number, activeIndex: number, count: number) {
  'worklet'
  const slot = (((index - activeIndex) % count) + count) % count
  return slot > count / 2 ? slot - count : slot
}

/** Returns the vertical offset of the next card, with which its upper edge is visible above the front card. */
function getNextCardY(cardHeight: number) {
  'worklet'
  // Scaling around the centre moves the upper edge down, so move the card up by the same distance.
  return -(SLOT_OFFSET_Y + (cardHeight * SLOT_SCALE_STEP) / 2)
}

/** Opacity of a card while it moves past another one. The smaller card is faint. */
function getPassingOpacity(scale: number, otherScale: number) {
  'worklet'
  return scale >= otherScale ? 1 : PEEK_OPACITY
}

/** Returns the pose at rest and during a drag. */
function poseBetweenSwipes(slot: number, { phase, dragY, cardHeight }: StackState): CardPose {
  'worklet'
  if (slot === 0) return phase === 'drag' ? { ...FRONT_POSE, y: dragY } : FRONT_POSE
  if (slot === 1) return { y: getNextCardY(cardHeight), scale: NEXT_SCALE, opacity: PEEK_OPACITY, z: Z_INDEX.next }
  if (slot === -1) return PREVIOUS_POSE
  return HIDDEN_POSE
}

/** The next card moves to the front. The old front card becomes the previous one, and a hidden card the next one. */
function poseWhileNextEnters(targetSlot: number, stack: StackState): CardPose {
  'worklet'
  const { count, settleProgress, releaseY } = stack
  const progress = clamp01(settleProgress)
  const nextCardY = getNextCardY(stack.cardHeight)
  // With two cards, the old front card becomes the next one, because there is no other.
  const hasOnlyNextSlot = count <= 2
  const enteringScale = lerp(NEXT_SCALE, 1, progress)
  const leavingScale = lerp(1, hasOnlyNextSlot ? NEXT_SCALE : BACK_SCALE, progress)

  if (targetSlot === 0) {
    return {
      y: lerp(nextCardY, 0, settleProgress),
      scale: enteringScale,
      opacity: getPassingOpacity(enteringScale, leavingScale),
      z: Z_INDEX.front,
    }
  }
  if (targetSlot === (hasOnlyNextSlot ? 1 : -1)) {
    return {
      y: lerp(releaseY, hasOnlyNextSlot ? nextCardY : 0, settleProgress),
      scale: leavingScale,
      opacity: hasOnlyNextSlot ? getPassingOpacity(leavingScale, enteringScale) : 1,
      z: leavingScale > enteringScale ? Z_INDEX.aboveFront : Z_INDEX.behindNext,
    }
  }
  if (targetSlot === 1) {
    const riseProgress = ramp(settleProgress, REPLENISH_START, 1)
    return {
      y: lerp(0, nextCardY, riseProgress),
      scale: lerp(BACK_SCALE, NEXT_SCALE, riseProgress),
      opacity: PEEK_OPACITY,
      z: Z_INDEX.next,
    }
  }
  return HIDDEN_POSE
}

/** The previous card moves to the front. The old front card becomes the next one, and the old next card disappears. */
function poseWhilePreviousEnters(targetSlot: number, stack: StackState): CardPose {
  'worklet'
  const { count, settleProgress, releaseY } = stack
  const progress = clamp01(settleProgress)
  const nextCardY = getNextCardY(stack.cardHeight)
  const leavingScale = lerp(1, NEXT_SCALE, progress)

  if (targetSlot === 0) {
    // With two cards, the previous card is also the next one, and starts from that position.
    const startsAsNext = count <= 2
    const scale = lerp(startsAsNext ? NEXT_SCALE : BACK_SCALE, 1, progress)
    return {
      y: lerp(startsAsNext ? nextCardY : 0, 0, settleProgress),
      scale,
      opacity: getPassingOpacity(scale, leavingScale),
      z: scale >= leavingScale ? Z_INDEX.front : Z_INDEX.behindNext,
    }
  }
  if (targetSlot === 1) {
    return {
      y: lerp(releaseY, nextCardY, settleProgress),
      scale: leavingScale,
      opacity: getPassingOpacity(leavingScale, lerp(BACK_SCALE, 1, progress)),
      z: Z_INDEX.next,
    }
  }
  // With three cards, the old next card becomes the previous one, so it stays visible.
  const becomesPrevious = count === 3
  const wasNext = becomesPrevious || targetSlot === 2
  if (!wasNext) return HIDDEN_POSE
  return {
    y: lerp(nextCardY, 0, settleProgress),
    scale: lerp(NEXT_SCALE, BACK_SCALE, progress),
    opacity: becomesPrevious ? PEEK_OPACITY : lerp(PEEK_OPACITY, 0, progress),
    z: Z_INDEX.previous,
  }
}

/**
 * Returns position, size and opacity of one card. Between swipes, the next card is visible above the front card, the
 * previous one is behind it, and the others are hidden.
 */
export function cardPose(index: number, stack: StackState): CardPose {
  'worklet'
  // `activeIndex` changes before the animation, so this is the slot in which the card's animation ends.
  const targetSlot = getSlot(index, stack.activeIndex, stack.count)
  if (stack.phase === 'next') return poseWhileNextEnters(targetSlot, stack)
  if (stack.phase === 'previous') return poseWhilePreviousEnters(targetSlot, stack)
  return poseBetweenSwipes(targetSlot, stack)
}
