import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import Animated from 'react-native-reanimated'
import { withDirectionMark } from '@/core/wordOrder'
import { screenSize } from '@/platform/screens/screenSize'
import { FittedText } from '@/platform/text/FittedText'
import { NARROW_WINDOW } from '../layout/useIsLowWindow'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale, useTextScale } from '../type'
import { useScaledTextStyle } from './useScaledTextStyle'

export type AppTextProps = ComponentProps<typeof Text> & { variant?: TextVariant }

/**
 * On narrow screens, a single line that is too long first shrinks to this fraction of its size. Only then is it cut
 * off with "…".
 */
const LEAST_LINE_SCALE = screenSize().width < NARROW_WINDOW ? 0.8 : 1

export function AppText({ variant, style, maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER, ...props }: AppTextProps) {
  const minimumFontScale = LEAST_LINE_SCALE / useTextScale()
  const isShrinkingLine = props.numberOfLines === 1 && !props.adjustsFontSizeToFit && minimumFontScale < 1
  const Element = props.adjustsFontSizeToFit || isShrinkingLine ? FittedText : Text
  return (
    <Element
      // Avoids a single word on the last line of a heading, like the browser version does.
      textBreakStrategy={props.role === 'heading' ? 'balanced' : undefined}
      {...props}
      {...(isShrinkingLine && { minimumFontScale })}
      allowFontScaling={false}
      style={useScaledTextStyle(variant ? [typeScale[variant], style] : style, maxFontSizeMultiplier)}
    >
      {withDirectionMark(props.children)}
    </Element>
  )
}

/** An `AppText` that accepts animated styles and entering animations. */
export const AnimatedAppText = Animated.createAnimatedComponent(AppText)
