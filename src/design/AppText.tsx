import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { FittedText } from '@/platform/FittedText'
import { withFontScale } from '@/platform/fontScale'
import { screenSize } from '@/platform/screenSize'
import { MAX_FONT_SIZE_MULTIPLIER, TEXT_SCALE, type TextVariant, typeScale } from './type'
import { NARROW_WINDOW } from './useIsLowWindow'

export type AppTextProps = ComponentProps<typeof Text> & { variant?: TextVariant }

/** Before a single line is cut it gives back what large texts add to it, and on a narrow phone a little more. */
const LEAST_SCALE = (screenSize().width < NARROW_WINDOW ? 0.8 : 1) / TEXT_SCALE
const SHRINKING = LEAST_SCALE < 1 ? { adjustsFontSizeToFit: true, minimumFontScale: LEAST_SCALE } : undefined

export function AppText({ variant, style, maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER, ...props }: AppTextProps) {
  const fit = props.adjustsFontSizeToFit || props.numberOfLines !== 1 ? undefined : SHRINKING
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
