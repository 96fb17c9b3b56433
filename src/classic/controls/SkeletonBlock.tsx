/*
 * Turns a list of row descriptions into grey shapes that pulse together. `skeletonBars` builds
 * such a list for the simple case, and `Row` draws one entry. The animation sits on the block
 * around the rows, so they can't get out of step.
 */
import { type DimensionValue, View } from 'react-native'
import Animated, { css, useReducedMotion } from 'react-native-reanimated'
import { classicColors } from './colors'

/**
 * `type` decides whether a row is one bar with its own width or several equal columns.
 * `marginBottom` adds to the gap of 10 that the block puts between rows.
 */
type SkeletonRow =
  | { type: 'bar'; height: number; width: DimensionValue; marginBottom?: number }
  | { type: 'columns'; columns: number; height: number; marginBottom?: number }

/** Returns a bar of full width for each height. */
export const skeletonBars = (...heights: number[]): SkeletonRow[] =>
  heights.map((height) => ({ type: 'bar', width: '100%', height }))

/** A pulsing placeholder for content that is loading. */
export function SkeletonBlock({ layout }: { layout: readonly SkeletonRow[] }) {
  // With reduced motion the block stays at full opacity and the shapes are still shown.
  const reducedMotion = useReducedMotion()
  return (
    <Animated.View style={[styles.block, !reducedMotion && styles.pulsing]}>
      {layout.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows of a layout have no other identity
        <Row key={index} row={row} />
      ))}
    </Animated.View>
  )
}

/**
 * Columns share the width equally: three of them in 320 leave 300 after two gaps of 10, so each is
 * 100 wide.
 */
function Row({ row }: { row: SkeletonRow }) {
  const { height, marginBottom } = row
  if (row.type === 'bar') return <View style={[styles.bar, { height, width: row.width, marginBottom }]} />
  return (
    <View style={[styles.columns, { marginBottom }]}>
      {Array.from({ length: row.columns }, (_, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all columns are identical
        <View key={column} style={[styles.bar, styles.column, { height }]} />
      ))}
    </View>
  )
}

/**
 * Made with `css` from Reanimated because `pulsing` contains keyframes. A full pulse down to 0.2
 * and back takes 1600 ms.
 */
const styles = css.create({
  block: { gap: 10 },
  pulsing: {
    animationName: { from: { opacity: 1 }, to: { opacity: 0.2 } },
    animationDuration: 800,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
  columns: { flexDirection: 'row', gap: 10 },
  column: { flex: 1 },
  bar: { backgroundColor: classicColors['light-grey-3'], borderRadius: 24 },
})
