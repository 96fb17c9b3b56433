import { type TextVariant, typeScale } from '../type'
import { addLineBreaks, estimateTextWidth } from './textWidth'
import { wrapTextToLines } from './wrapTextToLines'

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
    const measure = (part: string) => estimateTextWidth(part, fontSize * textScale)
    const lines = wrapTextToLines(addLineBreaks(text), measure, room.width)
    const fitsWidth = lines.every((line) => measure(line) <= room.width)
    const fitsHeight = lines.length * lineHeight * textScale <= room.height
    return fitsWidth && fitsHeight
  }
  return variants.find(fits) ?? variants.at(-1)!
}
