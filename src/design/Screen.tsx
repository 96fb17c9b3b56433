/*
 * Lays out a full-height page as a column: a dark status bar, the title bar, then the children.
 * Both buttons are optional, and each appears only if its handler is passed. The remaining props
 * go on to the bar.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { StatusBar } from '@/platform/StatusBar'
import { NavButton } from './NavButton'
import { TopNavBar, type TopNavBarProps } from './TopNavBar'
import { colors } from './tokens'

/**
 * `right` is not withheld: `bar` is spread last, so a `right` from the caller replaces the cross.
 */
type ScreenProps = Omit<TopNavBarProps, 'background' | 'left'> & {
  /** Puts an arrow at the left of the bar. */
  onBack?: () => void
  /** Puts a cross at its right. */
  onClose?: () => void
  children: ReactNode
}

/** A cream screen under its bar. */
export function Screen({ onBack, onClose, children, ...bar }: ScreenProps) {
  // Only the top inset is applied, so children that reach the lower edge must allow for the bottom
  // inset themselves.
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <TopNavBar
        left={onBack && <NavButton icon="chevronLeft" variant="overlay" onPress={onBack} />}
        right={onClose && <NavButton icon="close" variant="overlay" onPress={onClose} />}
        {...bar}
      />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.background.subtle } })
