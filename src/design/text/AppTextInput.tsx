import type { ComponentProps } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { colors } from '../tokens'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale } from '../type'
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
      // React Native for Web does not support `submitBehavior`, only its predecessor `blurOnSubmit`.
      blurOnSubmit={props.submitBehavior === undefined ? undefined : props.submitBehavior === 'blurAndSubmit'}
      {...props}
      allowFontScaling={false} // `useScaledTextStyle` scales the font
      style={useScaledTextStyle([styles.input, variant && typeScale[variant], style], maxFontSizeMultiplier)}
    />
  )
}

const styles = StyleSheet.create({
  input: {
    // Hides the browser's focus ring. The cursor already shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    // Lets the field shrink beside a button. Browsers give text fields a minimum width.
    minWidth: 0,
  },
})
