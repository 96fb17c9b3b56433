/*
 * Wraps `AppTextInput` so that it uses the size and font of classic body text in black; the
 * caller's `style` comes last and can override these.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { AppTextInput } from '@/design/text/AppTextInput'
import { classicColors } from './colors'
import { BASE_FONT, fontStyles } from './fonts'

export function StyledTextInput({ style, ...props }: ComponentProps<typeof AppTextInput>) {
  return <AppTextInput {...props} style={[styles.input, style]} />
}

const styles = StyleSheet.create({
  input: { fontSize: fontStyles.body.fontSize, fontFamily: BASE_FONT, color: classicColors.black },
})
