import { useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'

type Props = {
  lines: readonly string[]
  firstDelayMs?: number
  /** Time from the start of one line to the start of the next, including both fades. */
  holdMs?: number
  fadeMs?: number
  /** The last line stays visible. Otherwise it fades out like the others. */
  holdLast?: boolean
  textStyle?: StyleProp<TextStyle>
  /** Called when the last line starts to fade out. */
  onFinish?: () => void
  /** Called when the last line has faded out. */
  onComplete?: () => void
}

/** Shows lines of text one after the other, near the bottom of the screen. */
export function CrossfadeTextSequence({
  lines,
  firstDelayMs = 0,
  holdMs = 1700,
  fadeMs = 200,
  holdLast = false,
  textStyle,
  ...handlers
}: Props) {
  /** -1 before the first line. */
  const [index, setIndex] = useState(-1)
  const text = lines[index]
  const isOver = index === lines.length
  const staysVisible = holdLast && index === lines.length - 1
  const onFinish = useEffectEvent(() => handlers.onFinish?.())
  const onComplete = useEffectEvent(() => handlers.onComplete?.())

  useEffect(() => {
    if (staysVisible) return
    if (isOver) onFinish()
    const delay = index < 0 ? firstDelayMs : holdMs
    const timer = setTimeout(() => (isOver ? onComplete() : setIndex(index + 1)), isOver ? fadeMs : delay)
    return () => clearTimeout(timer)
  }, [index, isOver, staysVisible, firstDelayMs, holdMs, fadeMs])

  return (
    <Animated.View exiting={FadeOut.duration(fadeMs)} style={styles.layer}>
      {text !== undefined && (
        <Animated.View key={index} entering={FadeIn.duration(fadeMs).delay(fadeMs)} exiting={FadeOut.duration(fadeMs)}>
          <AppText style={textStyle}>{text}</AppText>
        </Animated.View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 4,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 111,
    paddingHorizontal: 32,
    pointerEvents: 'none',
  },
})
