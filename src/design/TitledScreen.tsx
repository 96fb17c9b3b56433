/*
 * Frames a page with a title bar and gives the children a box that fills the height left below it.
 * The arrow simply goes back in the router's history, so the page is meant to be opened from
 * another route.
 */
import { useRouter } from 'expo-router'
import { StatusBar } from 'expo-status-bar'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NavButton } from './NavButton'
import { TopNavBar } from './TopNavBar'
import { colors } from './tokens'

/** A light screen with its title and the way back above its content. */
export function TitledScreen({ title, children }: { title: string; children: ReactNode }) {
  const router = useRouter()
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <TopNavBar
        title={title}
        left={<NavButton icon="chevronLeft" variant="overlay" onPress={() => router.back()} />}
      />
      <View style={styles.content}>{children}</View>
    </View>
  )
}

/**
 * `content` takes just what the bar leaves, so a list inside it is bounded by the screen and can
 * scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.subtle },
  content: { flex: 1 },
})
