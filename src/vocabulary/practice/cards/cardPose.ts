import { interpolate, interpolateColor } from 'react-native-reanimated'
import { primitive } from '@/design/tokens'

/** How far the next card's edge shows above the front card's. */
export const PEEK_OFFSET = 18
const PEEK_SCALE = 0.85
/** The front card is gone when it has come this far. */
export const FLIP_DRAG_RANGE = 300
const RESULT_FADE_RANGE = 60
const STRIP_DIP = 30

const LEAVING = { travel: 400, tilt: 60, scale: 0.78 }

/** The colour of a card behind the front one. */
export const RESTING_SURFACE = primitive.blues[300]
const FRONT_SURFACE = primitive.neutrals['white-100']

/** How much of its way out the front card has gone. */
function flipProgress(dragY: number) {
  'worklet'
  return Math.min(1, Math.abs(dragY) / FLIP_DRAG_RANGE)
}

/** Where a card stands: `place` 0 in front, 1 peeking out behind it, 2 waiting unseen for its turn. */
export function cardPose(place: number, dragY: number, cardHeight: number) {
  'worklet'
  const gone = flipProgress(dragY)
  if (place === 0) {
    const direction = Math.sign(dragY)
    return {
      opacity: 1,
      zIndex: 3,
      y: direction * LEAVING.travel * gone,
      scale: 1 - (1 - LEAVING.scale) * gone,
      /** In degrees, about the edge that stays behind. */
      tilt: -direction * LEAVING.tilt * gone,
      surface: FRONT_SURFACE as string,
      /** Opacity of the texts and buttons on the card. */
      contentOpacity: 1,
    }
  }
  const isPeeking = place === 1
  const risen = isPeeking ? gone : 0
  const scale = PEEK_SCALE + (1 - PEEK_SCALE) * risen
  return {
    opacity: isPeeking ? 1 : 0,
    zIndex: isPeeking ? 2 : 1,
    // A card shrinks about its middle, which takes its upper edge along.
    y: -PEEK_OFFSET * (1 - risen) - (cardHeight * (1 - scale)) / 2,
    scale,
    tilt: 0,
    surface: interpolateColor(risen, [0, 1], [RESTING_SURFACE, FRONT_SURFACE]),
    contentOpacity: risen,
  }
}

/** The faces "Mastered" and "Still Learning" cover the front card while it moves up (-1) or down (1). */
export function resultOpacity(dragY: number, direction: -1 | 1) {
  'worklet'
  return interpolate(direction * dragY, [0, RESULT_FADE_RANGE], [0, 1], 'clamp')
}

/** A strip stands for the third card: it dips away while the second one rises, and comes back in its place. */
export function stripPose(dragY: number) {
  'worklet'
  const dip = 1 - Math.abs(2 * flipProgress(dragY) - 1)
  return { opacity: 1 - dip, y: -PEEK_OFFSET + STRIP_DIP * dip, scale: PEEK_SCALE }
}
