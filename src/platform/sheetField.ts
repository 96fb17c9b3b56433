/** A bottom sheet makes room for the keyboard only when a field of its own has the focus. */
export { BottomSheetTextInput as SheetField } from '@gorhom/bottom-sheet'
