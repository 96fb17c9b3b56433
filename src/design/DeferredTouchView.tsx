import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDelayedValue } from './useDelayedValue'

/** The longest time between the two taps of a double tap. */
const DOUBLE_TAP_MS = 300

/**
 * A view that ignores touches for its first `DOUBLE_TAP_MS`. Use it for content that covers or replaces a button: the
 * second tap of a double tap on that button then has no effect. Browsers don't need it, because `quickTaps` ignores
 * such taps.
 */
export function DeferredTouchView({ style, ...props }: ComponentProps<typeof View>) {
  const isTouchable = useDelayedValue(true, DOUBLE_TAP_MS, { first: false })
  // Without `collapsable`, React Native would merge the view into its parent later, and move all children.
  return <View collapsable={false} {...props} style={[style, !isTouchable && styles.untouchable]} />
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
