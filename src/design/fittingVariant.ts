import { TEXT_SCALE, type TextVariant, typeScale } from './type'

/** A letter's average width as a part of its size, with what a line leaves free at its end. */
const LETTER_WIDTH = 0.55

/**
 * The first of these variants, the largest before the others, in which a text has room and no word must be broken; the
 * last if there is none.
 */
export function fittingVariant<Variant extends TextVariant>(
  text: string,
  room: { width: number; height: number },
  variants: readonly [Variant, ...Variant[]],
): Variant {
  const longestWord = Math.max(...text.split(/\s+/).map((word) => word.length))
  const fits = (variant: Variant) => {
    const { fontSize, lineHeight } = typeScale[variant]
    const lettersInLine = room.width / (LETTER_WIDTH * fontSize * TEXT_SCALE)
    const lines = Math.ceil(text.length / lettersInLine)
    return longestWord <= lettersInLine && lines * lineHeight * TEXT_SCALE <= room.height
  }
  return variants.find(fits) ?? variants.at(-1)!
}
