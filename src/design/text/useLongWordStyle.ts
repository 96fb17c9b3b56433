import { type TextStyle, useWindowDimensions } from 'react-native'
import { scaleTypography } from '@/platform/text/scaleTypography'
import { useTextScale } from '../type'
import { addLineBreaks, estimateTextWidth } from './textWidth'

/**
 * Returns `style` with a smaller size if `text` has a word that is longer than a line, as in German. Phones and browsers
 * would break the word without a hyphen. `reservedWidth`: the part of the window's width that the text can't use.
 */
export function useLongWordStyle(text: string, style: TextStyle & { fontSize: number }, reservedWidth: number) {
  const { width } = useWindowDimensions()
  const fontSize = style.fontSize * useTextScale()
  const wordWidths = addLineBreaks(text)
    .split(/\s+/)
    .map((word) => estimateTextWidth(word, fontSize))
  return scaleTypography(Math.min(1, (width - reservedWidth) / Math.max(...wordWidths)), style)
}
