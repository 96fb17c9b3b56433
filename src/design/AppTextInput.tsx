import type { ComponentProps } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { colors } from './tokens'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale } from './type'
import { useScaledTextStyle } from './useScaledTextStyle'

type AppTextInputProps = ComponentProps<typeof TextInput> & { variant?: TextVariant }

export function AppTextInput({
  variant,
  style,
  maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER,
  ...props
}: AppTextInputProps) {
  return (
    <TextInput
      placeholderTextColor={colors.content.disabled}
      // Browsers know `submitBehavior` by this older name only.
      blurOnSubmit={props.submitBehavior && props.submitBehavior === 'blurAndSubmit'}
      {...props}
      allowFontScaling={false}
      style={useScaledTextStyle([styles.input, variant && typeScale[variant], style], maxFontSizeMultiplier)}
    />
  )
}

const styles = StyleSheet.create({
  input: {
    // The caret shows the focus; a browser would draw a frame as well.
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Beside a button it gives way, which a browser's fields otherwise don't.
    minWidth: 0,
  },
})
