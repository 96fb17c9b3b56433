/*
 * Wraps the shared text input in a grey row with an icon that reacts to focus. The component
 * tracks the focus itself and still passes both events on, so callers can listen too.
 */
import { type ComponentProps, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { classicColors } from '../controls/colors'
import { StyledTextInput } from '../controls/StyledTextInput'

const FADE = { duration: 150 }

type GreyTextInputProps = ComponentProps<typeof StyledTextInput> & { icon: ReactNode }

/** A grey text field. Its icon is half transparent until the field has the focus. */
export function GreyTextInput({ icon, style, onFocus, onBlur, ...props }: GreyTextInputProps) {
  const [focused, setFocused] = useState(false)
  const focusProgress = useSwitchProgress(focused, FADE, { animateOnMount: true })
  // Maps the progress from 0 to 1 onto an opacity from 0.5 to 1; halfway through the fade it is
  // 0.75.
  const iconStyle = useAnimatedStyle(() => ({ opacity: 0.5 + 0.5 * focusProgress.get() }))
  // The order of the props matters: those before the spread are defaults that a caller may
  // override, while the focus handlers after it must win, or the icon would stop reacting.
  return (
    <View style={styles.row}>
      <Animated.View style={iconStyle}>{icon}</Animated.View>
      <StyledTextInput
        autoCorrect
        placeholderTextColor="#BEBEBE"
        aria-label={props.placeholder}
        {...props}
        onFocus={(event) => {
          setFocused(true)
          onFocus?.(event)
        }}
        onBlur={(event) => {
          setFocused(false)
          onBlur?.(event)
        }}
        style={[styles.input, style]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    backgroundColor: classicColors['light-grey'],
  },
  input: { flex: 1, paddingVertical: 16 },
})
