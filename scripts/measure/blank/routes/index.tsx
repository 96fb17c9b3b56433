/*
 * Shows a single word and needs nothing but React Native.
 */
import { Text } from 'react-native'

export default function Blank() {
  return <Text role="heading">Hello</Text>
}
