import type { ComponentProps } from 'react'
import { Pressable as NativePressable } from 'react-native'
import { isSecondTap } from './doubleTap'

export type PressableProps = Omit<ComponentProps<typeof NativePressable>, 'onPress'> & {
  onPress?: () => void
  /** By default, the second tap of a double tap is ignored. Set this for a button that is often pressed repeatedly. */
  allowsQuickTaps?: boolean
}

/**
 * A pressable that VoiceOver can press wherever it is. By default, VoiceOver's double tap is a touch in the middle of
 * the element, and presses whatever covers that point.
 */
export function Pressable({ onPress, allowsQuickTaps = false, disabled, ...props }: PressableProps) {
  function handlePress() {
    const isIgnored = isSecondTap() && !allowsQuickTaps
    if (!isIgnored) onPress?.()
  }
  function pressByVoiceOver() {
    if (!disabled) onPress?.()
  }
  return (
    <NativePressable
      {...props}
      disabled={disabled}
      onPress={onPress && handlePress}
      onAccessibilityTap={onPress && pressByVoiceOver}
    />
  )
}
