/*
 * Renders a fixed greeting, with nothing but React Native's own `Text`.
 */
import { Text } from 'react-native'

export function HelloPage() {
  return <Text>Hello</Text>
}
