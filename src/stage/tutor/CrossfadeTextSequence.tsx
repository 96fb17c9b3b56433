import { useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import Animated, {
  cancelAnimation,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { AnimatedAppText } from '@/design/AppText'

type Props = {
  /** If these change, the sequence starts again. */
  lines: readonly string[]
  firstDelayMs?: number
  /** Time from the start of one line to the start of the next, including both fades. */
  holdMs?: number
  fadeMs?: number
  /** The last line stays visible. Otherwise it fades out like the others. */
  holdLast?: boolean
  textStyle?: StyleProp<TextStyle>
  onAdvance?: (index: number, place: { isFirst: boolean; isLast: boolean }) => void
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
  const [text, setText] = useState('')
  const opacity = useSharedValue(0)
  const onAdvance = useEffectEvent((index: number) =>
    handlers.onAdvance?.(index, { isFirst: index === 0, isLast: index === lines.length - 1 }),
  )
  const onFinish = useEffectEvent(() => handlers.onFinish?.())
  const onComplete = useEffectEvent(() => handlers.onComplete?.())

  // Compare the text, not the array: callers may pass the same lines in a new array.
  const script = lines.join('\n')
  useEffect(() => {
    if (!script) return
    const lines = script.split('\n')
    let stopped = false
    let timer: ReturnType<typeof setTimeout>

    const fadeOut = (then: () => void) => {
      const next = () => {
        if (!stopped) then()
      }
      opacity.set(
        withTiming(0, { duration: fadeMs }, (finished) => {
          if (finished) scheduleOnRN(next)
        }),
      )
    }
    const end = () => {
      onFinish()
      fadeOut(onComplete)
    }
    const advance = (index: number) => {
      onAdvance(index)
      fadeOut(() => {
        setText(lines[index] ?? '')
        opacity.set(withTiming(1, { duration: fadeMs }))
      })
      const isLast = index === lines.length - 1
      if (isLast && holdLast) onFinish()
      else timer = setTimeout(() => (isLast ? end() : advance(index + 1)), holdMs)
    }

    timer = setTimeout(() => advance(0), firstDelayMs)
    return () => {
      stopped = true
      clearTimeout(timer)
      cancelAnimation(opacity)
    }
  }, [script, firstDelayMs, holdMs, fadeMs, holdLast, opacity])

  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return (
    <Animated.View exiting={FadeOut.duration(fadeMs)} style={styles.layer}>
      <AnimatedAppText style={[textStyle, fade]}>{text}</AnimatedAppText>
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
