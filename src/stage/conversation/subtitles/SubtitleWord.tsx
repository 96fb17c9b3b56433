import { type LayoutChangeEvent, StyleSheet } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import { useQueuedFade } from '@/design/motion/useQueuedFade'
import { AppText } from '@/design/text/AppText'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { colors, spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'

/** Time from one word to the next, if several arrive together. */
const STAGGER_MS = 100
/** Space on each side of the subtitles. */
export const SUBTITLES_PADDING = spacing[32]

type Props = {
  text: string
  rowOffset: SharedValue<number>
  lineHeight: number
  /** Height of the area in which lines fade at the top and bottom of the box, in pixels. */
  feather: number
  boxHeight: number
}

export function SubtitleWord({ text, rowOffset, lineHeight, feather, boxHeight }: Props) {
  const textStyle = useLongWordStyle(text, typeScale.headingL, 2 * SUBTITLES_PADDING)
  const top = useSharedValue(0)
  const bottom = useSharedValue(lineHeight)
  const appearOpacity = useQueuedFade(STAGGER_MS)

  const style = useAnimatedStyle(() => {
    // A phrase of several lines is visible while one of them is.
    const firstMiddle = top.get() + rowOffset.get() + lineHeight / 2
    const lastMiddle = bottom.get() + rowOffset.get() - lineHeight / 2
    const topFade = interpolate(lastMiddle, [0, feather], [0, 1], 'clamp')
    const bottomFade = interpolate(firstMiddle, [boxHeight - feather, boxHeight], [1, 0], 'clamp')
    return { opacity: appearOpacity.get() * topFade * bottomFade }
  })

  function handleLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
    top.set(layout.y)
    bottom.set(layout.y + layout.height)
  }

  return (
    <Animated.View style={[styles.phrase, style]} onLayout={handleLayout}>
      <AppText style={[textStyle, styles.text]}>{text}</AppText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  phrase: { maxWidth: '100%' },
  text: { color: colors.content.primary, lineHeight: typeScale.headingL.lineHeight },
})
