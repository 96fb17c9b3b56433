import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { KeyboardAvoidingView } from '@/platform/screens/KeyboardAvoidingView'
import { useDelayedValue } from '../motion/useDelayedValue'
import { layoutStyles } from '../tokens'

/** The longest time between the two taps of a double tap. */
const DOUBLE_TAP_MS = 300

type Props = {
  children: ReactNode
  /** Called with the height above the keyboard in points, whenever it changes. */
  onHeight: (height: number) => void
}

/**
 * The part of the window above the keyboard, in which a sheet slides up. The second tap of a double tap that opens the
 * sheet does not close it again.
 */
export function KeyboardFreeArea({ children, onHeight }: Props) {
  const isTouchable = useDelayedValue(true, DOUBLE_TAP_MS, { first: false })
  return (
    <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
      {/* The padding moves only this view: the sheet's own container has an absolute position. */}
      <View
        collapsable={false} // otherwise, React Native would merge the view into its parent later, and move the sheet
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
        style={[layoutStyles.flex1, !isTouchable && styles.untouchable]}
      >
        {children}
      </View>
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
