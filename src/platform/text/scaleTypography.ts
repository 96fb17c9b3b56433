import type { TextStyle } from 'react-native'

/** Scales the font size, line height and letter spacing of a style. */
export function scaleTypography(scale: number, style: TextStyle): TextStyle {
  if (scale === 1) return style
  const { fontSize, lineHeight, letterSpacing } = style
  return {
    ...style,
    ...(fontSize !== undefined && { fontSize: fontSize * scale }),
    ...(typeof lineHeight === 'number' && { lineHeight: lineHeight * scale }),
    ...(typeof letterSpacing === 'number' && { letterSpacing: letterSpacing * scale }),
  }
}
