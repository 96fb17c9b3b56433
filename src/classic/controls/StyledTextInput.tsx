import type { ComponentProps } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { MAX_FONT_SIZE_MULTIPLIER } from '@/design/type'
import { withFontScale } from '@/platform/fontScale'
import { classicColors } from './colors'
import { BASE_FONT, fontStyles } from './fonts'

export function StyledTextInput({ style, ...props }: ComponentProps<typeof TextInput>) {
  return (
    <TextInput
      {...props}
      maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
      style={withFontScale([styles.input, style], MAX_FONT_SIZE_MULTIPLIER)}
    />
  )
}

const styles = StyleSheet.create({
  input: {
    fontSize: fontStyles.body.fontSize,
    fontFamily: BASE_FONT,
    color: classicColors.black,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
