import { useIsFocused } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { ramp } from '@/design/motion/progress'
import { primitive } from '@/design/tokens'
import type { ShellFrame } from '../geometry/frame'
import { visibleShare } from '../geometry/visibleShare'

const SPREAD = { duration: 1600, easing: Easing.out(Easing.quad) }
/** Radius of the bubble in the History view. */
const RADIUS = 12
/** `historyProgress` at which the halo appears. Below this value, the card is too small for it. */
const VISIBLE_FROM = 0.4
const HIDDEN = { opacity: 0 }

type Props = {
  frame: SharedValue<ShellFrame>
  /** Index of the active step in the chain. */
  index: number
  gate?: SharedValue<number>
}

/**
 * Draws a halo that spreads from the bubble of the active step, again and again.
 * As a separate view, it does not redraw the whole canvas in every frame. It stops while it is invisible.
 */
export function Pulse({ frame, index, gate }: Props) {
  const isFocused = useIsFocused()
  const spread = useSharedValue(0)
  useAnimatedReaction(
    () => {
      const isVisible = frame.get().motion.historyProgress > VISIBLE_FROM
      const isGateOpen = !gate || gate.get() > 0.5
      return isFocused && isVisible && isGateOpen
    },
    (isPulsing, wasPulsing) => {
      if (isPulsing === wasPulsing) return
      cancelAnimation(spread)
      spread.set(0)
      if (isPulsing) spread.set(withRepeat(withTiming(1, SPREAD), -1))
    },
  )
  const place = useAnimatedStyle(() => {
    const { steps, motion } = frame.get()
    const bubble = steps[index]?.bubble
    if (!bubble || motion.historyProgress <= VISIBLE_FROM) return HIDDEN
    const { y, radius } = bubble
    const share = visibleShare(frame.get(), 'card', { y: y - radius, height: 2 * radius })
    return {
      opacity: ramp(motion.historyProgress, VISIBLE_FROM, 0.8) * share,
      transform: [{ translateX: bubble.x }, { translateY: bubble.y }, { scale: bubble.radius / RADIUS }],
    }
  })
  const spreading = useAnimatedStyle(() => ({
    opacity: 0.22 * (1 - spread.get()),
    transform: [{ scale: 1 + spread.get() }],
  }))
  return (
    <Animated.View style={[styles.middle, place]}>
      <Animated.View style={[styles.halo, spreading]} />
      <View style={styles.dot} />
    </Animated.View>
  )
}

const disc = (size: number, backgroundColor: string) =>
  ({
    position: 'absolute',
    top: -size,
    left: -size,
    width: 2 * size,
    height: 2 * size,
    borderRadius: size,
    backgroundColor,
  }) as const

const styles = StyleSheet.create({
  middle: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' },
  halo: disc(RADIUS, primitive.brand.blue),
  // Keeps the white middle of the bubble visible in front of the halo.
  dot: disc(RADIUS / 4, primitive.neutrals['white-100']),
})
