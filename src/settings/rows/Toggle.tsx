/*
 * Draws a switch that follows its `value` and reports presses without changing anything itself.
 * The shared value `position` springs between 0 for off and 1 for on and moves the thumb, while
 * `press` shrinks the thumb and the track during a press. The track's colour changes with a render
 * and fades through a style transition.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { disabledFade } from '@/design/motion/disabledFade'
import { usePressSpring } from '@/design/press/usePressSpring'
import { colors, primitive, radius } from '@/design/tokens'
import { triggerHaptic } from '@/platform/touch/haptics'
import { Pressable } from '@/platform/touch/Pressable'

/**
 * The track is 56 wide and the thumb 32, so 56 - 32 = 24 takes the thumb exactly to the other end.
 * Change these sizes together.
 */
const THUMB_TRAVEL = 24
const THUMB_PRESS_SCALE = 0.94
const TRACK_PRESS_SCALE = 0.97
const SPRING = { mass: 0.6, damping: 16, stiffness: 220 }
const COLOUR_FADE = { transitionProperty: 'backgroundColor', transitionDuration: 140 } as const

type ToggleProps = {
  /** For screen readers. */
  label: string
  value: boolean
  /** Called with the opposite of `value`. The switch moves only when its parent changes `value`. */
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

export function Toggle({ label, value, onValueChange, disabled = false }: ToggleProps) {
  // Starts at the current value, so a switch that is on when it mounts doesn't slide into place.
  const position = useSharedValue(value ? 1 : 0)
  useEffect(() => {
    position.set(withSpring(value ? 1 : 0, SPRING))
  }, [position, value])
  const { press, pressHandlers } = usePressSpring(SPRING)

  const trackMotion = useAnimatedStyle(() => ({
    transform: [{ scale: 1 - (1 - TRACK_PRESS_SCALE) * press.get() }],
  }))
  // The translation comes before the scale, so the thumb travels the full 24 points while pressed.
  // In the other order, a scale of 0.94 would shorten the way to 22.56.
  const thumbMotion = useAnimatedStyle(() => ({
    transform: [{ translateX: position.get() * THUMB_TRAVEL }, { scale: 1 - (1 - THUMB_PRESS_SCALE) * press.get() }],
  }))
  return (
    <Pressable
      role="switch"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      hitSlop={8}
      {...pressHandlers}
      onPress={() => {
        // The haptic belongs to the press, so it is triggered even if the parent keeps the old
        // value.
        triggerHaptic('light')
        onValueChange(!value)
      }}
      style={styles.control}
    >
      <Animated.View style={disabledFade(disabled)}>
        <Animated.View style={[styles.track, COLOUR_FADE, value ? styles.on : styles.off, trackMotion]} />
        <Animated.View renderToHardwareTextureAndroid shouldRasterizeIOS style={[styles.thumb, thumbMotion]} />
      </Animated.View>
    </Pressable>
  )
}

/**
 * The track is 20 high in a control of 32, so a `top` of (32 - 20) / 2 = 6 centres it behind the
 * thumb.
 */
const styles = StyleSheet.create({
  control: { width: 56, height: 32, borderRadius: 16 },
  track: {
    position: 'absolute',
    top: 6,
    width: 56,
    height: 20,
    borderRadius: radius.full,
  },
  on: { backgroundColor: primitive.brand.blue },
  off: { backgroundColor: primitive.cream[400] },
  thumb: { width: 32, height: 32, borderRadius: 16, backgroundColor: colors.content.inverse },
})
