import { useIsFocused } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useFrameCallback,
  useSharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { ramp } from '@/design/progress'
import { primitive } from '@/design/tokens'
import { type ShellFrame, visibleShareOnCard } from '../geometry/frame'

const PERIOD_MS = 1600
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
  const clock = useSharedValue(0)
  const frameCallback = useFrameCallback(({ timeSincePreviousFrame }) => {
    clock.set((clock.get() + (timeSincePreviousFrame ?? 0)) % PERIOD_MS)
  }, false)
  useAnimatedReaction(
    () => {
      const isVisible = frame.get().motion.historyProgress > VISIBLE_FROM
      const isGateOpen = !gate || gate.get() > 0.5
      return isFocused && isVisible && isGateOpen
    },
    (isPulsing, wasPulsing) => {
      if (isPulsing !== wasPulsing) scheduleOnRN(frameCallback.setActive, isPulsing)
    },
  )
  const place = useAnimatedStyle(() => {
    const { steps, motion, chapter } = frame.get()
    const bubble = steps[index]?.bubble
    if (!bubble || motion.historyProgress <= VISIBLE_FROM) return HIDDEN
    const visibleShare = visibleShareOnCard(
      { motion, chapter },
      { y: bubble.y - bubble.radius, height: 2 * bubble.radius },
    )
    return {
      opacity: ramp(motion.historyProgress, VISIBLE_FROM, 0.8) * visibleShare,
      transform: [{ translateX: bubble.x }, { translateY: bubble.y }, { scale: bubble.radius / RADIUS }],
    }
  })
  const spreading = useAnimatedStyle(() => {
    const spread = 1 - (1 - clock.get() / PERIOD_MS) ** 2
    return { opacity: 0.22 * (1 - spread), transform: [{ scale: 1 + spread }] }
  })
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
