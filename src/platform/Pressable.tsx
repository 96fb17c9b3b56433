import type { ComponentProps } from 'react'
import { Pressable as NativePressable } from 'react-native'

export type PressableProps = Omit<ComponentProps<typeof NativePressable>, 'onPress'> & { onPress?: () => void }

/**
 * A pressable that VoiceOver can press wherever it is. By default, VoiceOver's double tap is a touch in the middle of
 * the element, and presses whatever covers that point.
 */
export function Pressable({ onPress, disabled, ...props }: PressableProps) {
  function pressByVoiceOver() {
    if (!disabled) onPress?.()
  }
  return (
    <NativePressable
      {...props}
      disabled={disabled}
      onPress={onPress}
      onAccessibilityTap={onPress && pressByVoiceOver}
    />
  )
}
