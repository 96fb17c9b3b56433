/*
 * Shows a two-sided card that can fly in and that turns over when tapped, with two dots below for
 * the visible side. The entry progress and `flipAngle` are separate values that meet in
 * `cardStyle`, where their angles are added. Both faces stay mounted on top of each other, and
 * `showsFront`, derived from `flipAngle`, decides which one is opaque, reachable and marked by the
 * dots.
 */
import { type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { DotIndicator } from '@/design/indicators/DotIndicator'
import { lerp } from '@/design/motion/progress'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { triggerHaptic } from '@/platform/touch/haptics'
import { Pressable } from '@/platform/touch/Pressable'

const PERSPECTIVE = 1000
const REST_TILT_Z = -3
const ENTRY_TRANSLATE_Y = 150
const ENTRY_ROTATE_Y = 90
const ENTRY_ROTATE_Z = 10
const ENTRY_SCALE = 0.53
const CARD_ENTRY_DELAY_MS = 100
const CARD_FLIP_SPRING = { dampingRatio: 0.8, duration: 1050 }

type Props = {
  front: ReactNode
  back: ReactNode
  /** Plays the entry animation when mounted. */
  animateEntry?: boolean
  /** Progress of the entry animation, from 0 to 1, if the parent controls it. */
  entryProgress?: SharedValue<number>
}

/** A card that turns over with each tap. */
export function FlippableChapterCard({ front, back, animateEntry = false, entryProgress }: Props) {
  const { turnProgress, riseProgress, opacity } = useEntryProgress(animateEntry, entryProgress)
  const flipAngle = useSharedValue(0)
  const showsFront = useDerivedValue(() => isFrontVisible(flipAngle.get()))
  const showsBack = useDerivedValue(() => !showsFront.get())
  // The timing animation inside the derived value makes the dots glide from 0 to 1 in 300 ms,
  // although the face itself switches at once.
  const activeDot = useDerivedValue<number>(() => withTiming(showsFront.get() ? 0 : 1, { duration: 300 }))

  // The perspective comes first so that it applies to the rotations after it. At progress 0 the
  // card stands at 90 degrees, edge-on, and it opens to its front with a slight tilt that remains
  // at rest.
  const cardStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [
      { perspective: PERSPECTIVE },
      { translateY: lerp(ENTRY_TRANSLATE_Y, 0, riseProgress.get()) },
      { rotateY: `${lerp(ENTRY_ROTATE_Y, 0, turnProgress.get()) + flipAngle.get()}deg` },
      { rotateZ: `${lerp(ENTRY_ROTATE_Z, REST_TILT_Z, turnProgress.get())}deg` },
      { scale: lerp(ENTRY_SCALE, 1, turnProgress.get()) },
    ],
  }))
  const dotsStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: lerp(ENTRY_TRANSLATE_Y, 0, riseProgress.get()) }],
  }))
  const frontStyle = useAnimatedStyle(() => faceStyle(showsFront.get()))
  const backStyle = useAnimatedStyle(() => faceStyle(showsBack.get()))

  function turnOver() {
    // Taps are ignored until the entry has finished, because a flip would add its angle to the one
    // that the entry is still animating.
    if (turnProgress.get() < 1) return
    triggerHaptic('medium')
    // The target is the half turn nearest to the current angle plus 180, so the card always rests
    // on a face and keeps turning the same way. A second tap at 60 degrees rounds to 0 and still
    // aims for 180, while one at 100 degrees rounds to 180 and continues to 360.
    flipAngle.set(withSpring(Math.round(flipAngle.get() / 180) * 180 + 180, CARD_FLIP_SPRING))
  }

  return (
    <View style={styles.column}>
      <Animated.View style={[styles.card, cardStyle]}>
        <Pressable role="button" onPress={turnOver} style={StyleSheet.absoluteFill}>
          <ReachableWhile shown={showsFront} style={[StyleSheet.absoluteFill, frontStyle]}>
            {front}
          </ReachableWhile>
          <ReachableWhile shown={showsBack} style={[StyleSheet.absoluteFill, backStyle]}>
            <View style={styles.mirrored}>{back}</View>
          </ReachableWhile>
        </Pressable>
      </Animated.View>
      <Animated.View pointerEvents="none" style={dotsStyle}>
        <DotIndicator count={2} activeIndex={activeDot} />
      </Animated.View>
    </View>
  )
}

/**
 * Returns the progress of the entry animation. If the parent controls it, all three values are `entryProgress`.
 * Otherwise, `animateEntry` starts one animation for each value, with different durations.
 */
function useEntryProgress(animateEntry: boolean, entryProgress?: SharedValue<number>) {
  // Without an entry animation, the values start at 1, so the card is at rest from the first
  // frame.
  const turnProgress = useSharedValue(animateEntry ? 0 : 1)
  const riseProgress = useSharedValue(animateEntry ? 0 : 1)
  const opacity = useSharedValue(animateEntry ? 0.1 : 1)
  useEffect(() => {
    if (!animateEntry) return
    const enter = (duration: number, easing: (t: number) => number) =>
      withDelay(CARD_ENTRY_DELAY_MS, withTiming(1, { duration, easing }))
    // With the delay of 100 ms, the card is opaque after 310 ms, has risen after 520 ms and faces
    // the viewer after 750 ms. Taps work from that last moment.
    opacity.set(enter(210, Easing.out(Easing.quad)))
    riseProgress.set(enter(420, Easing.out(Easing.cubic)))
    turnProgress.set(enter(650, Easing.out(Easing.poly(4))))
  }, [animateEntry, opacity, riseProgress, turnProgress])
  return entryProgress
    ? { turnProgress: entryProgress, riseProgress: entryProgress, opacity: entryProgress }
    : { turnProgress, riseProgress, opacity }
}

/** Returns whether the front is visible. It changes when the card is seen from its edge. */
export function isFrontVisible(angle: number) {
  'worklet'
  // The remainder of a negative angle is negative in JavaScript, so a full turn is added before
  // the second remainder: -30 becomes 330, which is the front. Angles beyond one turn wrap as
  // well, so 370 counts as 10.
  const angleInTurn = ((angle % 360) + 360) % 360
  return angleInTurn < 90 || angleInTurn > 270
}

function faceStyle(shown: boolean) {
  'worklet'
  return { opacity: shown ? 1 : 0, zIndex: shown ? 1 : 0 }
}

/**
 * The back is seen after half a turn around the vertical axis, which would mirror its text. The
 * negative horizontal scale cancels that.
 */
const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center' },
  card: { width: '100%', aspectRatio: 5 / 7 },
  mirrored: { flex: 1, transform: [{ scaleX: -1 }] },
})
