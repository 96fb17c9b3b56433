/*
 * Scales a pressable to 0.98 on touch and back on release, through one shared value that changes
 * the style without a render.
 */
import type { ComponentProps } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { triggerHaptic } from '@/platform/touch/haptics'
import { AnimatedPressable } from './AnimatedPressable'

const PRESSED_SCALE = 0.98

type ShrinkPressableFeedbackProps = Omit<ComponentProps<typeof AnimatedPressable>, 'onPressIn' | 'onPressOut'>

/** A pressable that shrinks slightly while it is pressed. */
export function ShrinkPressableFeedback({ style, ...props }: ShrinkPressableFeedbackProps) {
  const scale = useSharedValue(1)
  const shrinkStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))
  // The role comes before the props, so a caller can replace it, while the press handlers come
  // after them.
  return (
    <AnimatedPressable
      role="button"
      {...props}
      onPressIn={() => scale.set(withTiming(PRESSED_SCALE, { duration: 100 }))}
      onPressOut={() => {
        // The haptic belongs to the end of the touch, not to `onPress`.
        triggerHaptic('medium')
        scale.set(withTiming(1, { duration: 100 }))
      }}
      style={[shrinkStyle, style]}
    />
  )
}
