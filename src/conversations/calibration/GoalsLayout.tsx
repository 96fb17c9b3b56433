/*
 * Gives the content all the free height and keeps the action below it, clear of the safe area.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { grid, spacing, tabletStyles } from '@/design/tokens'
import { GOALS_DEFAULT_HORIZONTAL_PADDING } from '../goals/GoalsCarousel'

/** Cards in the middle of the screen, with a button below them. */
export function GoalsLayout({ children, action }: { children: ReactNode; action: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  const isLow = useIsLowWindow()
  // With an inset of 34, the space under the button is 34 plus `spacing[24]`, or 34 plus
  // `spacing[8]` in a low window, which leaves more height for the cards.
  return (
    <>
      <View style={styles.body}>{children}</View>
      <View style={[styles.action, { paddingBottom: bottom + spacing[isLow ? 8 : 24] }]}>
        <View style={tabletStyles.contentColumn}>{action}</View>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: GOALS_DEFAULT_HORIZONTAL_PADDING },
  action: { paddingHorizontal: grid.margin },
})
