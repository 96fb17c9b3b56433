import { clamp01, ramp } from './progress'

export type Span = { y: number; height: number }

function partWithin(box: Span, { y, height }: Span) {
  'worklet'
  return clamp01((Math.min(y + height, box.y + box.height) - Math.max(y, box.y)) / height)
}

/*
 * The canvas can cut a shape at an edge and draw one over another. The texts above it can't: they fade where they would
 * be cut or covered, and are gone before half of them is.
 */

/** For a text that its box carries along. */
export function seenWithin(box: Span, text: Span) {
  'worklet'
  return ramp(partWithin(box, text), 0.4, 1)
}

/** For a text that a box grows over. */
export function seenBeside(box: Span, text: Span) {
  'worklet'
  return ramp(1 - partWithin(box, text), 0.4, 1)
}
