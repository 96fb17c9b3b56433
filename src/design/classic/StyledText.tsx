/*
 * Wraps the platform's `Text` with the classic font presets and colours, and limits how far the
 * system's font size may enlarge it.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, Text } from 'react-native'
import { MAX_FONT_SIZE_MULTIPLIER } from '../type'
import { type ClassicColor, classicColors } from './colors'
import { fontStyles, type TextType } from './fonts'

type StyledTextProps = ComponentProps<typeof Text> & { type?: TextType; color?: ClassicColor }

/** The text element of the classic screens. */
export function StyledText({ type = 'body', color, style, ...props }: StyledTextProps) {
  // Order decides here: `style` comes last and overrides preset and colour, and a
  // `maxFontSizeMultiplier` among the props replaces the default limit.
  return (
    <Text
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      {...props}
      style={StyleSheet.flatten([fontStyles[type], color && { color: classicColors[color] }, style])}
    />
  )
}
