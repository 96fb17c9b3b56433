/** On phones, screen readers move to new content by themselves. */
export { View as AutoFocusView } from 'react-native'
