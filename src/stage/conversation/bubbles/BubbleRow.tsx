/*
 * Shows one bubble of a conversation, lets it rise and fade in after a delay that grows with its
 * index, and then keeps it floating. Both movements set `transform`, so they sit on two nested
 * views: the outer one carries the entrance, the inner one the float. A press needs `interactive`,
 * an `onPress` and a finished entrance delay.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { useIsLowWindow, useIsVeryLowWindow } from '@/design/layout/useIsLowWindow'
import { disabledFade } from '@/design/motion/disabledFade'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { ShrinkPressableFeedback } from '@/design/press/ShrinkPressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing } from '@/design/tokens'
import type { ConversationBubble } from '../ConversationBubble'
import { RISE_MS, useRise } from './useRise'

const FLOAT_PERIOD_MS = 4600
const FLOAT_X = 1.4
const FLOAT_Y = 1.8

type Props = { bubble: ConversationBubble; index: number; interactive: boolean }

export function BubbleRow({ bubble, index, interactive }: Props) {
  const { label, onPress, offset, tail } = bubble
  // Without an own `align`, the first bubble is centred and the others go to the right. `offset`
  // has no effect on a centred bubble.
  const align = bubble.align ?? (index === 0 ? 'center' : 'right')
  // Staggers the bubbles: index 0 starts after 620 ms, index 2 after 800 ms.
  const entranceDelay = 620 + 90 * index
  const entranceStyle = useRise(entranceDelay)
  // The last bubble appears where the learner has just pressed "Start". A second press must not choose it.
  const isVisible = useDelayedValue(true, entranceDelay, { first: false })
  const isLow = useIsLowWindow()
  const isVeryLow = useIsVeryLowWindow()
  // Floating begins 80 ms after the rise has ended, for index 0 at 620 + 320 + 80 = 1020 ms.
  const floatStyle = useFloat(index, entranceDelay + RISE_MS + 80)
  return (
    <View pointerEvents="box-none" style={{ alignItems: ALIGN_ITEMS[align] }}>
      <Animated.View
        style={[
          styles.entrance,
          align === 'left' && { marginLeft: offset },
          align === 'right' && { marginRight: offset },
          entranceStyle,
        ]}
      >
        <Animated.View style={floatStyle}>
          <ShrinkPressableFeedback
            disabled={!interactive || !onPress || !isVisible}
            onPress={onPress}
            style={disabledFade(!onPress)}
          >
            <View style={[styles.bubble, isLow && styles.low, isVeryLow && styles.veryLow, tail && TAILS[tail]]}>
              <AppText variant={isVeryLow ? 'bodyTextM' : 'bodyTextL'} style={styles.label}>
                {label}
              </AppText>
            </View>
          </ShrinkPressableFeedback>
        </Animated.View>
      </Animated.View>
    </View>
  )
}

/** Moves a bubble endlessly on a small ellipse. Neighbours move in opposite directions, and not at the same time. */
function useFloat(index: number, delay: number) {
  const clock = useSharedValue(0)
  // A fraction of a round: index 1 starts at 0.21, index 5 at 1.05 % 1 = 0.05.
  const phase = (0.21 * index) % 1
  const direction = index % 2 === 0 ? 1 : -1

  useEffect(() => {
    const period = withTiming(1, { duration: FLOAT_PERIOD_MS, easing: Easing.linear })
    // The delay is outside the repeat, so it passes once and not before each round. Each round
    // jumps from 1 back to 0, which is the same angle, so the jump is invisible. Linear easing
    // keeps the speed equal across it.
    clock.set(withDelay(delay, withRepeat(period, -1)))
    // The repeat has no end of its own, so it must be cancelled on unmount.
    return () => cancelAnimation(clock)
  }, [clock, delay])

  // While the clock still waits at 0, the bubble already has the offset of its phase, so it does
  // not jump when floating starts.
  return useAnimatedStyle(() => {
    const angle = (clock.get() + phase) * 2 * Math.PI
    return {
      transform: [{ translateX: Math.sin(angle) * FLOAT_X }, { translateY: Math.cos(angle) * FLOAT_Y * direction }],
    }
  })
}

const ALIGN_ITEMS = { left: 'flex-start', right: 'flex-end', center: 'center' } as const

/**
 * The nearly square corner of 2 is at the tail. These styles come last in the bubble's style list
 * and replace its uniform radius.
 */
const TAILS = StyleSheet.create({
  'bottom-right': {
    borderTopLeftRadius: radius.large,
    borderTopRightRadius: radius.small,
    borderBottomLeftRadius: radius.large,
    borderBottomRightRadius: 2,
  },
  'bottom-left': {
    borderTopLeftRadius: radius.small,
    borderTopRightRadius: radius.large,
    borderBottomLeftRadius: 2,
    borderBottomRightRadius: radius.large,
  },
})

const styles = StyleSheet.create({
  entrance: { maxWidth: '100%' },
  bubble: { backgroundColor: colors.surfaces.user, borderRadius: radius.large, padding: spacing[24] },
  low: { padding: spacing[16] },
  veryLow: { paddingVertical: spacing[8] },
  label: { color: colors.content.accent },
})
