import type { ComponentProps } from 'react'
import { TextInput } from 'react-native'
import { colors } from './tokens'
import { MAX_FONT_SIZE_MULTIPLIER, type TextVariant, typeScale } from './type'

type AppTextInputProps = ComponentProps<typeof TextInput> & { variant?: TextVariant }

export function AppTextInput({ variant, style, ...props }: AppTextInputProps) {
  return (
    <TextInput
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      placeholderTextColor={colors.content.disabled}
      {...props}
      style={variant ? [typeScale[variant], style] : style}
    />
  )
}
