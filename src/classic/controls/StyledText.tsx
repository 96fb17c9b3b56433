/*
 * Renders text in a font style picked by `type`, with an optional palette color, and passes its
 * children through `withDirectionMark`. Native font scaling is off because `useScaledTextStyle`
 * gets the merged style and the largest multiplier instead. The caller's `style` comes last in the
 * list, so it overrides the font style and the color.
 */
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { withDirectionMark } from '@/core/wordOrder'
import { useScaledTextStyle } from '@/design/text/useScaledTextStyle'
import { MAX_FONT_SIZE_MULTIPLIER } from '@/design/type'
import { FittedText } from '@/platform/text/FittedText'
import { type ClassicColor, classicColors } from './colors'
import { fontStyles, type TextType } from './fonts'

type StyledTextProps = ComponentProps<typeof Text> & { type?: TextType; color?: ClassicColor }

/** The text component of the classic screens. */
export function StyledText({
  type = 'body',
  color,
  style,
  maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER,
  ...props
}: StyledTextProps) {
  // `allowFontScaling` is set after the spread props, so a caller can't turn it back on.
  const Element = props.adjustsFontSizeToFit ? FittedText : Text
  return (
    <Element
      {...props}
      allowFontScaling={false}
      style={useScaledTextStyle(
        [fontStyles[type], color && { color: classicColors[color] }, style],
        maxFontSizeMultiplier,
      )}
    >
      {withDirectionMark(props.children)}
    </Element>
  )
}
