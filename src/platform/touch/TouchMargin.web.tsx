import { View } from 'react-native'

/**
 * Browsers ignore `hitSlop`. This invisible child enlarges the touch area of its parent by `size` pixels on each
 * side.
 */
export function TouchMargin({ size }: { size?: unknown }) {
  return typeof size === 'number' && <View style={{ position: 'absolute', inset: -size }} />
}
