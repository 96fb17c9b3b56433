import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { FittedText } from '@/platform/FittedText'
import { screenSize } from '@/platform/screenSize'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale, useTextScale } from './type'
import { NARROW_WINDOW } from './useIsLowWindow'
import { useScaledTextStyle } from './useScaledTextStyle'

export type AppTextProps = ComponentProps<typeof Text> & { variant?: TextVariant }

/** A single line that is too long shrinks to this part of its normal size before it ends in "…". */
const LEAST_LINE_SCALE = screenSize().width < NARROW_WINDOW ? 0.8 : 1

export function AppText({ variant, style, maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER, ...props }: AppTextProps) {
  const minimumFontScale = LEAST_LINE_SCALE / useTextScale()
  const isShrinkingLine = props.numberOfLines === 1 && !props.adjustsFontSizeToFit && minimumFontScale < 1
  const Element = props.adjustsFontSizeToFit || isShrinkingLine ? FittedText : Text
  return (
    <Element
      // Like the browser's page: no word of a title stands alone on its last line.
      textBreakStrategy={props.role === 'heading' ? 'balanced' : undefined}
      {...props}
      {...(isShrinkingLine && { minimumFontScale })}
      allowFontScaling={false}
      style={useScaledTextStyle(variant ? [typeScale[variant], style] : style, maxFontSizeMultiplier)}
    />
  )
}

/** `AppText` whose style may be driven by shared values and which may have an entering animation. */
export const AnimatedAppText = Animated.createAnimatedComponent(AppText)
