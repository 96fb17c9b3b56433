/** Browsers move their whole page out of the keyboard's way. */
export { TextInput as SheetField } from 'react-native'
