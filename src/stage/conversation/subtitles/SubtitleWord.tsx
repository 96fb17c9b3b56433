import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { colors } from '@/design/tokens'

const APPEAR_MS = 180

type Props = {
  text: string
  rowOffset: SharedValue<number>
  lineHeight: number
  /** Height of the area in which lines fade at the top and bottom of the box, in pixels. */
  feather: number
  boxHeight: number
  appearDelay: number
}

export function SubtitleWord({ text, rowOffset, lineHeight, feather, boxHeight, appearDelay }: Props) {
  const top = useSharedValue(0)
  const appear = useSharedValue(0)
  const [delay] = useState(appearDelay) // keep the first delay, because a new one would restart the animation

  useEffect(() => {
    appear.set(withDelay(delay, withTiming(1, { duration: APPEAR_MS })))
  }, [appear, delay])

  const style = useAnimatedStyle(() => {
    const middle = top.get() + rowOffset.get() + lineHeight / 2
    const topFade = interpolate(middle, [0, feather], [0, 1], 'clamp')
    const bottomFade = interpolate(middle, [boxHeight - feather, boxHeight], [1, 0], 'clamp')
    return { opacity: appear.get() * topFade * bottomFade }
  })

  return (
    <Animated.View style={style} onLayout={(event) => top.set(event.nativeEvent.layout.y)}>
      <AppText variant="headingL" style={styles.text}>
        {/* A normal space at the end of a text has no width. */}
        {text.replace(/ $/, '\u00a0')}
      </AppText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ text: { color: colors.content.primary } })
