import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useTimers } from '@/design/motion/useTimers'
import { AppText } from '@/design/text/AppText'
import { colors } from '@/design/tokens'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { type Caption, useCaption } from './useCaption'

/** Maximum duration, in case the animation doesn't load or doesn't end. */
const MAX_DURATION_MS = 12_000
/** Time to read the last caption. */
const LAST_CAPTION_MS = 600
/**
 * The tutor rises when the background has faded in. It crosses the place of the first caption, so the caption appears
 * later.
 */
const TUTOR_DELAY_MS = 250
const FIRST_CAPTION_DELAY_MS = TUTOR_DELAY_MS + 200

type Props = {
  /**
   * The first caption appears with the tutor. Each event of the animation shows the next one. Null keeps the previous
   * caption.
   */
  captions: (Caption | null)[]
  /** Called once, after the last caption or when the learner taps. */
  onComplete: () => void
}

/**
 * Plays the splash animation with its captions. The screen's background looks like the first frame of the animation, so
 * that nothing changes when the animation has loaded.
 */
export function SplashScreenAnimation({ captions, onComplete }: Props) {
  /** Index in `captions`. -1: none is visible yet. */
  const [index, setIndex] = useState(-1)
  const completed = useRef(false)
  const lastIndex = captions.length - 1

  function complete() {
    if (completed.current) return
    completed.current = true
    onComplete()
  }

  const showFirstCaption = () => setIndex((current) => Math.max(current, 0))
  const showNextCaption = () => setIndex((current) => Math.min(Math.max(current, 0) + 1, lastIndex))

  const timers = useTimers()
  const latestCaption = captions.slice(0, index + 1).findLast((entry) => entry !== null)
  const { caption, captionStyle } = useCaption(latestCaption, () => {
    if (index === lastIndex) timers.after(LAST_CAPTION_MS, complete)
  })

  const limitTime = useEffectEvent(() => timers.after(MAX_DURATION_MS, complete))
  useEffect(() => limitTime(), [])

  return (
    <Pressable accessible={false} onPress={complete} style={styles.screen}>
      <Animated.View style={[styles.background, BACKGROUND_FADE_IN]}>
        <AnimationView
          file={animations.splash}
          fit="cover"
          style={StyleSheet.absoluteFill}
          onReady={(player) => {
            timers.after(TUTOR_DELAY_MS, () => player.fire('startAnimation'))
            timers.after(FIRST_CAPTION_DELAY_MS, showFirstCaption)
          }}
          onReport={showNextCaption}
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

/** Fades in from the white background of the system's splash screen. */
const BACKGROUND_FADE_IN = { animationName: { from: { opacity: 0 } }, animationDuration: 300 } as const

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colors.background.default },
  background: {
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
