import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { colors } from '@/design/tokens'
import { useTimers } from '@/design/useTimers'
import { AnimationView } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { type Caption, useCaption } from './useCaption'

/** Nobody is kept here by an animation that doesn't load, or doesn't come to its end. */
const LONGEST_MS = 12_000
/** Time to read the last caption. */
const LAST_CAPTION_MS = 600
/** The tutor rises once its ground is there, through the place of the first caption, which comes in as it lands. */
const RISE_MS = 250
const FIRST_CAPTION_MS = RISE_MS + 200

type Props = {
  /** The first comes with the tutor; each report of the animation brings the next. Null leaves the caption as it is. */
  captions: (Caption | null)[]
  /** Called once: when the last caption is in, or on a tap. */
  onComplete: () => void
}

/** Its ground is the animation's first picture, and stands while that is still loading. */
export function SplashScreenAnimation({ captions, onComplete }: Props) {
  /** -1: the tutor is not there yet. */
  const [index, setIndex] = useState(-1)
  const completed = useRef(false)
  const last = captions.length - 1

  function complete() {
    if (completed.current) return
    completed.current = true
    onComplete()
  }

  const timers = useTimers()
  const latest = captions.slice(0, index + 1).findLast((entry) => entry !== null)
  const { caption, captionStyle } = useCaption(latest, () => {
    if (index === last) timers.after(LAST_CAPTION_MS, complete)
  })

  const limitTime = useEffectEvent(() => timers.after(LONGEST_MS, complete))
  useEffect(() => limitTime(), [])

  return (
    <Pressable accessible={false} onPress={complete} style={styles.screen}>
      <Animated.View style={[styles.ground, GROUND_ENTRANCE]}>
        <AnimationView
          file={animations.splash}
          fit="cover"
          style={StyleSheet.absoluteFill}
          onReady={(player) => {
            timers.after(RISE_MS, () => player.fire('startAnimation'))
            timers.after(FIRST_CAPTION_MS, () => setIndex((shown) => Math.max(shown, 0)))
          }}
          onReport={() => setIndex((shown) => Math.min(Math.max(shown, 0) + 1, last))}
          onFailure={complete}
        />
      </Animated.View>
      <View style={styles.captions}>
        <Animated.View style={captionStyle}>
          <AppText variant="headingL" style={{ textAlign: 'center', color: caption?.color }}>
            {caption?.text}
          </AppText>
        </Animated.View>
      </View>
    </Pressable>
  )
}

/** Out of the white of the system's splash. */
const GROUND_ENTRANCE = { animationName: { from: { opacity: 0 } }, animationDuration: 300 } as const

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.background.default },
  ground: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.background.accent,
  },
  captions: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 111,
    paddingHorizontal: 32,
    pointerEvents: 'none',
  },
})
