import { clamp01, ramp } from '@/design/progress'

export type Span = { y: number; height: number }

/**
 * Returns how much of a text is visible, from 0 to 1, if a box covers it. At 60 % coverage, the text is invisible.
 * Texts are views in front of the canvas, so shapes on the canvas cannot cover them. They must fade out instead.
 */
export function visibleShare(box: Span, { y, height }: Span) {
  'worklet'
  const covered = clamp01((Math.min(y + height, box.y + box.height) - Math.max(y, box.y)) / height)
  return 1 - ramp(covered, 0, 0.6)
}
