import { interpolate } from 'react-native-reanimated'

/** Height of the visible part of the next card, above the front card. */
export const SLOT_OFFSET_Y = 18
/** Scale of the next card. */
const NEXT_SCALE = 0.85
/** Scale of the previous card, which is behind the front card, and of the hidden cards. */
const BACK_SCALE = 0.78

/** The slots of a hidden card, the previous, the front and the next card, and another hidden one. */
const SLOTS = [-2, -1, 0, 1, 2]

/** Returns the slot of a card. After the last card comes the first one. */
function getSlot(index: number, position: number, count: number) {
  'worklet'
  const distance = (((index - position) % count) + count) % count
  const slot = distance > count / 2 ? distance - count : distance
  return count > 2 ? slot : Math.abs(slot) // of two cards, the other one is always the next
}

type Stack = {
  count: number
  cardHeight: number
  /** Index of the front card. It has a fraction while the cards move, and can go beyond the last card. */
  position: number
  /** Vertical offset of the front card while the learner drags it. */
  dragY: number
}

/** Returns position, size and opacity of a card. */
export function getStackPose(index: number, { count, cardHeight, position, dragY }: Stack) {
  'worklet'
  const slot = getSlot(index, position, count)
  const scale = interpolate(slot, SLOTS, [BACK_SCALE, BACK_SCALE, 1, NEXT_SCALE, BACK_SCALE], 'clamp')
  // Scaling around the centre moves the upper edge down, so move the next card up by the same distance.
  const nextY = -(SLOT_OFFSET_Y + (cardHeight * (1 - NEXT_SCALE)) / 2)
  return {
    y: interpolate(slot, SLOTS, [0, 0, 0, nextY, 0], 'clamp') + dragY * Math.max(0, 1 - Math.abs(slot)),
    scale,
    // Opaque from the middle of its way to the front, where it starts to cover the other card.
    opacity: interpolate(slot, [-2, -1, 0.5, 1, 2], [0, 1, 1, 0.5, 0], 'clamp'),
    /** Larger cards cover smaller ones, also while they change places. */
    zIndex: Math.round(100 * scale),
  }
}

/** Returns how far a dragged card moves: at most 24 points down or 36 points up. */
export function rubberBand(drag: number) {
  'worklet'
  return drag >= 0 ? 24 * Math.tanh(drag / 72) : 36 * Math.tanh(drag / 60)
}
