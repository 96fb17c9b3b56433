/*
 * Resizes a text style by multiplying its font metrics.
 */
import type { TextStyle } from 'react-native'

/** The same look at another size. */
export function scaleTypography(scale: number, style: TextStyle): TextStyle {
  if (scale === 1) return style
  const { fontSize = 0, lineHeight, letterSpacing } = style
  // A missing `lineHeight` or `letterSpacing` stays absent, because multiplying undefined would
  // give NaN.
  return {
    ...style,
    fontSize: fontSize * scale,
    ...(lineHeight !== undefined && { lineHeight: lineHeight * scale }),
    ...(letterSpacing !== undefined && { letterSpacing: letterSpacing * scale }),
  }
}
