import { clamp01, ramp } from '@/design/motion/progress'
import type { ShellFrame } from './frame'

type Span = { y: number; height: number }

/**
 * "card": on the active chapter's card, which turns into that chapter's view. "row": on the row of a past chapter.
 * "chapter": in the chapter view.
 */
export type TextLayer = 'card' | 'row' | 'chapter'

/** Returns how much of a text is between the upper and the lower edge of a box. */
function shareInside(box: Span, { y, height }: Span) {
  'worklet'
  return clamp01((Math.min(y + height, box.y + box.height) - Math.max(y, box.y)) / height)
}

/**
 * Returns how much of a text is visible, from 0 to 1. If more than 60 % of its height is hidden, the whole text is.
 * Texts are views in front of the canvas, so its shapes can neither cover nor clip them. They must fade out instead.
 */
export function visibleShare({ screen, motion, background, chapter }: ShellFrame, layer: TextLayer, span: Span) {
  'worklet'
  // The window clips its views, so a text that is partly outside the window does not fade out.
  const y = Math.max(0, span.y)
  const text = { y, height: Math.min(span.y + span.height, screen.height) - y }
  if (text.height <= 0) return 0
  const shareInPanel = shareInside(background, text)
  if (!chapter.visible) return ramp(shareInPanel, 0.4, 1)
  const isInChapter = layer === 'chapter' || (layer === 'card' && !motion.isPastChapterOpen)
  const shareInChapter = shareInside(chapter.box, text)
  return ramp(Math.min(shareInPanel, isInChapter ? shareInChapter : 1 - shareInChapter), 0.4, 1)
}
