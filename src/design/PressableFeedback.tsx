import { type ComponentProps, useState } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import { triggerHaptic } from '@/platform/haptics'
import { AnimatedPressable } from './AnimatedPressable'
import { disabledFade } from './disabledFade'

export type PressableFeedbackProps = Omit<
  ComponentProps<typeof AnimatedPressable>,
  'disabled' | 'onPress' | 'onPressIn' | 'onPressOut'
> & {
  disabled?: boolean
  onPress: (event: GestureResponderEvent) => void
  /** Added while the finger is down. */
  pressedStyle?: StyleProp<ViewStyle>
}

/** The pressable of nearly everything that can be tapped: a haptic on each press, a fade while disabled. */
export function PressableFeedback({
  onPress,
  disabled = false,
  style,
  pressedStyle,
  ...props
}: PressableFeedbackProps) {
  const [pressed, setPressed] = useState(false)
  return (
    <AnimatedPressable
      role="button"
      {...props}
      disabled={disabled}
      onPress={(event) => {
        triggerHaptic('medium')
        onPress(event)
      }}
      // Without a pressed style a press draws nothing new, so it need not render either.
      onPressIn={pressedStyle ? () => setPressed(true) : undefined}
      onPressOut={pressedStyle ? () => setPressed(false) : undefined}
      style={[disabledFade(disabled), style, pressed && pressedStyle]}
    />
  )
}
