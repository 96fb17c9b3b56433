import { StatusBar } from 'expo-status-bar'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TopNavBar, type TopNavBarProps } from './TopNavBar'
import { colors } from './tokens'

/** A cream screen under its bar. */
export function Screen({ children, ...bar }: Omit<TopNavBarProps, 'background'> & { children: ReactNode }) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <TopNavBar {...bar} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.background.subtle } })
