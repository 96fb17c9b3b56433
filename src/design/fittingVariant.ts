import { TEXT_SCALE, type TextVariant, typeScale } from './type'

/** A letter's average width as a part of its size, with what a line leaves free at its end. */
const LETTER_WIDTH = 0.55

/** The first of these variants, the largest before the others, in which a text has room; the last if it never has. */
export function fittingVariant<Variant extends TextVariant>(
  text: string,
  room: { width: number; height: number },
  variants: readonly [Variant, ...Variant[]],
): Variant {
  const fits = (variant: Variant) => {
    const { fontSize, lineHeight } = typeScale[variant]
    const lines = Math.ceil((text.length * LETTER_WIDTH * fontSize * TEXT_SCALE) / room.width)
    return lines * lineHeight * TEXT_SCALE <= room.height
  }
  return variants.find(fits) ?? variants.at(-1)!
}
