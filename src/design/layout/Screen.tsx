import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { StatusBar } from '@/platform/screens/StatusBar'
import { NavButton } from '../press/NavButton'
import { colors } from '../tokens'
import { TopNavBar, type TopNavBarProps } from './TopNavBar'

type ScreenProps = Omit<TopNavBarProps, 'background' | 'left'> & {
  /** Shows a back button on the left of the bar. */
  onBack?: () => void
  /** Shows a close button on the right of the bar. */
  onClose?: () => void
  children: ReactNode
}

/** The layout of a normal screen: a navigation bar, and the content on a cream background. */
export function Screen({ onBack, onClose, children, ...bar }: ScreenProps) {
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
