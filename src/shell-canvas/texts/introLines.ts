/*
 * Fits an intro's title and description into a given width and adds up the resulting height,
 * relying only on the measuring function that the caller passes in.
 */
import type { TextVariant } from '@/design/type'
import { wrapTextToLines } from '@/design/wrapTextToLines'
import { LINE } from '../geometry/layout'

export const INTRO_LINE_GAP = 12

export type IntroLines = ReturnType<typeof introLines>

/** Breaks the texts into lines, because the canvas needs their height before they are rendered. */
export function introLines(
  { title, description }: { title: string; description: string },
  width: number,
  measure: (text: string, variant: TextVariant) => number,
) {
  // One word wider than the column is enough to set the whole title in `headingL`, so that its
  // lines share one size and one line height.
  const hasTooLongWord = title.split(' ').some((word) => measure(word, 'headingXl') > width)
  const titleVariant = hasTooLongWord ? 'headingL' : 'headingXl'
  const lines = {
    title: wrapTextToLines(title, (text) => measure(text, titleVariant), width),
    description: wrapTextToLines(description, (text) => measure(text, 'bodyTextL'), width),
  }
  // Two title lines and three description lines give 2 title line heights + 12 + 3 `textL` line
  // heights.
  const height = lines.title.length * LINE[titleVariant] + INTRO_LINE_GAP + lines.description.length * LINE.textL
  return { ...lines, titleVariant, height } as const
}
