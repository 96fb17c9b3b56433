/*
 * Drives the opacity of a pressable with one shared value. Two sources write to it: an effect that
 * follows `disabled`, and the press handlers, so the latest write decides where the opacity goes.
 */
import { type ComponentProps, useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { DISABLED_OPACITY, FADE_ANIMATION_DURATION } from '@/design/motion/disabledFade'
import { AnimatedPressable } from '@/design/press/AnimatedPressable'
import { triggerHaptic } from '@/platform/touch/haptics'

const PRESSED_OPACITY = 0.5

/**
 * The press handlers are taken out of the props because the component sets its own, which would
 * silently replace those of a caller.
 */
type PressableHighlightFeedbackProps = Omit<
  ComponentProps<typeof AnimatedPressable>,
  'disabled' | 'onPressIn' | 'onPressOut'
> & { disabled?: boolean }

/** A button that dims while it is held, and fades while it is disabled. */
export function PressableHighlightFeedback({ disabled = false, style, ...props }: PressableHighlightFeedbackProps) {
  const restingOpacity = disabled ? DISABLED_OPACITY : 1
  // Starts at the resting value, so a button that is disabled from the start appears faded without
  // an animation.
  const opacity = useSharedValue(restingOpacity)
  const opacityStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => {
    opacity.set(withTiming(restingOpacity, { duration: FADE_ANIMATION_DURATION }))
  }, [restingOpacity, opacity])
  return (
    <AnimatedPressable
      role="button"
      {...props}
      disabled={disabled}
      onPressIn={() => {
        // The haptic comes with the touch down, not with the completed press.
        triggerHaptic('medium')
        opacity.set(withTiming(PRESSED_OPACITY, { duration: 100 }))
      }}
      onPressOut={() => opacity.set(withTiming(1, { duration: 100 }))}
      style={[opacityStyle, style]}
    />
  )
}
