import { type TextVariant, typeScale } from './type'
import { wrapTextToLines } from './wrapTextToLines'

/** Average width of a letter, as a fraction of the font size. */
const LETTER_WIDTH = 0.55

/**
 * Returns the first of `variants` in which the text fits into `room` without breaking a word, or the last one if none
 * fits. List the largest variant first.
 */
export function fittingVariant<Variant extends TextVariant>(
  text: string,
  room: { width: number; height: number },
  variants: readonly [Variant, ...Variant[]],
  textScale: number,
): Variant {
  const fits = (variant: Variant) => {
    const { fontSize, lineHeight } = typeScale[variant]
    const measure = (part: string) => part.length * LETTER_WIDTH * fontSize * textScale
    const lines = wrapTextToLines(text, measure, room.width)
    return lines.every((line) => measure(line) <= room.width) && lines.length * lineHeight * textScale <= room.height
  }
  return variants.find(fits) ?? variants.at(-1)!
}
