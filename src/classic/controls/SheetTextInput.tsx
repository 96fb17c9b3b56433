/*
 * A `StyledTextInput` with a grey box. The placeholder doubles as the label for screen readers.
 * Both defaults come before the spread, so a caller can replace them.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { classicColors } from './colors'
import { StyledTextInput } from './StyledTextInput'

export function SheetTextInput({ style, ...props }: ComponentProps<typeof StyledTextInput>) {
  return (
    <StyledTextInput
      placeholderTextColor="#BEBEBE"
      aria-label={props.placeholder}
      {...props}
      style={[styles.input, style]}
    />
  )
}

const styles = StyleSheet.create({
  input: { padding: 16, borderRadius: 20, backgroundColor: classicColors['light-grey'] },
})
