/** Phones move screen readers by themselves. */
export { View as ArrivingView } from 'react-native'
