import { type ComponentProps, type ReactNode, useState } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import { triggerHaptic } from '@/platform/touch/haptics'
import { ignoreNextClick } from '@/platform/touch/ignoreNextClick'
import { TouchMargin } from '@/platform/touch/TouchMargin'
import { disabledFade } from '../motion/disabledFade'
import { AnimatedPressable } from './AnimatedPressable'

type PressableFeedbackProps = Omit<
  ComponentProps<typeof AnimatedPressable>,
  'children' | 'disabled' | 'onPress' | 'onLongPress' | 'onPressIn' | 'onPressOut'
> & {
  children?: ReactNode
  disabled?: boolean
  /** Without `onPress`, a press only causes haptic feedback, and keyboards and screen readers skip the view. */
  onPress?: () => void
  onLongPress?: (event: GestureResponderEvent) => void
  /** For a button that switches something on or off: whether it is on. */
  'aria-pressed'?: boolean
  /** Added while the view is pressed. */
  pressedStyle?: StyleProp<ViewStyle>
}

/** The standard pressable of the app. It gives haptic feedback, and fades while it is disabled. */
export function PressableFeedback({
  children,
  onPress,
  onLongPress,
  disabled = false,
  style,
  pressedStyle,
  'aria-pressed': isOn,
  ...props
}: PressableFeedbackProps) {
  const [pressed, setPressed] = useState(false)
  return (
    <AnimatedPressable
      role={onPress && 'button'}
      tabIndex={onPress ? undefined : -1}
      {...props}
      aria-pressed={isOn}
      accessibilityState={{ selected: isOn }} // phones ignore `aria-pressed`
      disabled={disabled}
      onPress={() => {
        triggerHaptic('medium')
        onPress?.()
      }}
      onLongPress={
        onLongPress &&
        ((event) => {
          ignoreNextClick()
          onLongPress(event)
        })
      }
      // Without `pressedStyle`, a press does not change the look, so avoid the render.
      onPressIn={pressedStyle ? () => setPressed(true) : undefined}
      onPressOut={pressedStyle ? () => setPressed(false) : undefined}
      style={[disabledFade(disabled), style, pressed && pressedStyle]}
    >
      {children}
      <TouchMargin size={props.hitSlop} />
    </AnimatedPressable>
  )
}
