import { interpolate, interpolateColor } from 'react-native-reanimated'
import type { SwipeDirection } from '@/design/press/swipe'
import { primitive } from '@/design/tokens'

/** Height of the second card's visible edge above the front card. */
export const PEEK_OFFSET = 18
const PEEK_SCALE = 0.85
/** Value of `dragY`, upwards or downwards, at which the front card has left the deck. */
export const FLIP_DRAG_RANGE = 300
const RESULT_FADE_RANGE = 60
const STRIP_DIP = 30

const LEAVING_POSE = { travel: 400, tilt: 60, scale: 0.78 }

/** The colour of the cards behind the front one. */
export const RESTING_SURFACE = primitive.blues[300]
const FRONT_SURFACE = primitive.neutrals['white-100']

/** Returns how far the front card has left the deck, from 0 to 1. */
function flipProgress(dragY: number) {
  'worklet'
  return Math.min(1, Math.abs(dragY) / FLIP_DRAG_RANGE)
}

/**
 * Returns the position and look of a card. `place` is 0 for the front card, 1 for the second card, whose edge is
 * visible behind it, and 2 for the hidden third card.
 */
export function cardPose(place: number, dragY: number, cardHeight: number) {
  'worklet'
  const leaveProgress = flipProgress(dragY)
  if (place === 0) {
    const direction = Math.sign(dragY)
    return {
      opacity: 1,
      zIndex: 3,
      y: direction * LEAVING_POSE.travel * leaveProgress,
      scale: 1 - (1 - LEAVING_POSE.scale) * leaveProgress,
      /**
       * In degrees. The card turns about its upper edge when it moves up, and about its lower edge when it moves
       * down.
       */
      tilt: -direction * LEAVING_POSE.tilt * leaveProgress,
      surface: FRONT_SURFACE as string,
      /** Opacity of the texts and buttons on the card. */
      contentOpacity: 1,
    }
  }
  const isPeeking = place === 1
  const riseProgress = isPeeking ? leaveProgress : 0
  const scale = PEEK_SCALE + (1 - PEEK_SCALE) * riseProgress
  return {
    opacity: isPeeking ? 1 : 0,
    zIndex: isPeeking ? 2 : 1,
    // Scaling about the center also lowers the upper edge of the card. The second term compensates for that.
    y: -PEEK_OFFSET * (1 - riseProgress) - (cardHeight * (1 - scale)) / 2,
    scale,
    tilt: 0,
    surface: interpolateColor(riseProgress, [0, 1], [RESTING_SURFACE, FRONT_SURFACE]),
    contentOpacity: riseProgress,
  }
}

/** Opacity of the face that covers the front card while it moves in `direction`: "Mastered" or "Still Learning". */
export function resultOpacity(dragY: number, direction: SwipeDirection) {
  'worklet'
  const distance = direction === 'up' ? -dragY : dragY
  return interpolate(distance, [0, RESULT_FADE_RANGE], [0, 1], 'clamp')
}

/**
 * Pose of a strip that looks like the edge of the third card, because that card itself is hidden. The strip fades out
 * while the second card moves to the front, then fades in as the edge of the next card.
 */
export function stripPose(dragY: number) {
  'worklet'
  const dipProgress = 1 - Math.abs(2 * flipProgress(dragY) - 1)
  return { opacity: 1 - dipProgress, y: -PEEK_OFFSET + STRIP_DIP * dipProgress, scale: PEEK_SCALE }
}
