import { clamp01, ramp } from '@/design/progress'

export type Span = { y: number; height: number }

/**
 * How much is left of a text that a box grows over. The canvas can draw one shape over another; the texts above it fade
 * where they would be covered, and are gone before half of them is.
 */
export function seenBeside(box: Span, { y, height }: Span) {
  'worklet'
  const covered = clamp01((Math.min(y + height, box.y + box.height) - Math.max(y, box.y)) / height)
  return 1 - ramp(covered, 0, 0.6)
}
