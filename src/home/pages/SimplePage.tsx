/*
 * Lays out a title bar, whose close button calls `onDismiss`, above a padded column that gives
 * `children` the remaining height.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { NavButton } from '@/design/NavButton'
import { TopNavBar } from '@/design/TopNavBar'
import { colors, grid, spacing, tabletStyles } from '@/design/tokens'

type Props = { title: string; onDismiss: () => void; children: ReactNode }

/** A page beside the home, with its way back. */
export function SimplePage({ title, onDismiss, children }: Props) {
  // Only the top inset is added to the page. At the bottom, `children` are kept from the edge by
  // the `grid.margin` padding alone.
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.page, { paddingTop: top + spacing[16] }]}>
      <TopNavBar title={title} left={<NavButton icon="close" variant="overlay" onPress={onDismiss} />} />
      <View style={[tabletStyles.contentColumn, styles.content]}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background.subtle },
  content: { flex: 1, padding: grid.margin, gap: spacing[24] },
})
