import { View } from 'react-native'

/** A browser knows no `hitSlop`: this reaches out of the touch target that it lies in. */
export function TouchMargin({ size }: { size?: unknown }) {
  return typeof size === 'number' && <View style={{ position: 'absolute', inset: -size }} />
}
