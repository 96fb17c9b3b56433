import { type TextVariant, typeScale } from './type'
import { wrapTextToLines } from './wrapTextToLines'

/** A letter's average width as a part of its size. */
const LETTER_WIDTH = 0.55

/**
 * The first of these variants, the largest before the others, in which a text has room and no word must be broken; the
 * last if there is none.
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
