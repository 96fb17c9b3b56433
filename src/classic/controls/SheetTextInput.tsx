import { BottomSheetTextInput } from '@gorhom/bottom-sheet'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { classicColors } from './colors'
import { BASE_FONT, fontStyles } from './fonts'

/** A text field in a sheet, which rises with the keyboard for it. */
export function SheetTextInput({ style, ...props }: ComponentProps<typeof BottomSheetTextInput>) {
  return (
    <BottomSheetTextInput
      placeholderTextColor="#BEBEBE"
      aria-label={props.placeholder}
      {...props}
      style={[styles.input, style]}
    />
  )
}

const styles = StyleSheet.create({
  input: {
    padding: 16,
    borderRadius: 20,
    backgroundColor: classicColors['light-grey'],
    fontSize: fontStyles.body.fontSize,
    fontFamily: BASE_FONT,
    color: classicColors.black,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
