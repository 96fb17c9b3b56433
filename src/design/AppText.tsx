import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { FittedText } from '@/platform/FittedText'
import { withFontScale } from '@/platform/fontScale'
import { MAX_FONT_SIZE_MULTIPLIER, TEXT_SCALE, type TextVariant, typeScale } from './type'

export type AppTextProps = ComponentProps<typeof Text> & { variant?: TextVariant }

/** A single line gives back what large texts add to it before it is cut. */
const UNENLARGED = TEXT_SCALE > 1 ? { adjustsFontSizeToFit: true, minimumFontScale: 1 / TEXT_SCALE } : undefined

export function AppText({ variant, style, maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER, ...props }: AppTextProps) {
  const fit = props.adjustsFontSizeToFit || props.numberOfLines !== 1 ? undefined : UNENLARGED
  const Element = props.adjustsFontSizeToFit || fit ? FittedText : Text
  return (
    <Element
      // Like the browser's page: no word of a title stands alone on its last line.
      textBreakStrategy={props.role === 'heading' ? 'balanced' : undefined}
      {...props}
      {...fit}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={withFontScale(variant ? [typeScale[variant], style] : style, maxFontSizeMultiplier)}
    />
  )
}

/** `AppText` whose style may be driven by shared values and which may have an entering animation. */
export const AnimatedAppText = Animated.createAnimatedComponent(AppText)
