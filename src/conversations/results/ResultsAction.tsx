/*
 * Pins its children to the bottom edge of the results, above the safe area, and lets them rise in
 * at the end of the entrance.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { grid, spacing, tabletStyles } from '@/design/tokens'
import type { ProgressWindow } from './enterMotion'
import { RiseIn } from './RiseIn'

/**
 * Ends at 1, so the button is complete only when the whole entrance is.
 */
const ACTION_WINDOW: ProgressWindow = [0.9, 1]
const ACTION_RISE_DISTANCE = 16

/** The button below the results. It appears last. */
export function ResultsAction({
  enterProgress,
  children,
}: {
  enterProgress: SharedValue<number>
  children: ReactNode
}) {
  const insets = useSafeAreaInsets()
  return (
    <RiseIn
      progress={enterProgress}
      fadeWindow={ACTION_WINDOW}
      distance={ACTION_RISE_DISTANCE}
      style={[styles.edge, { paddingBottom: insets.bottom + spacing[24] }]}
    >
      <View pointerEvents="box-none" style={[tabletStyles.contentColumn, styles.column]}>
        {children}
      </View>
    </RiseIn>
  )
}

/**
 * Being absolute, the button takes no space from the content. Scrolling lists must add their own
 * bottom padding to stay clear of it.
 */
const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  column: { paddingHorizontal: grid.margin },
})
