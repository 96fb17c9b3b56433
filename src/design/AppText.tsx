import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { FittedText } from '@/platform/FittedText'
import { withFontScale } from '@/platform/fontScale'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale } from './type'

export type AppTextProps = ComponentProps<typeof Text> & { variant?: TextVariant }

export function AppText({ variant, style, maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER, ...props }: AppTextProps) {
  const Element = props.adjustsFontSizeToFit ? FittedText : Text
  return (
    <Element
      // Like the browser's page: no word of a title stands alone on its last line.
      textBreakStrategy={props.role === 'heading' ? 'balanced' : undefined}
      {...props}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={withFontScale(variant ? [typeScale[variant], style] : style, maxFontSizeMultiplier)}
    />
  )
}

/** `AppText` whose style may be driven by shared values and which may have an entering animation. */
export const AnimatedAppText = Animated.createAnimatedComponent(AppText)
