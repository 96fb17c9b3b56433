import { StyleSheet, View } from 'react-native'
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { primitive, spacing } from './tokens'

const DOT_SIZE = spacing[8]
const DOT_PILL_WIDTH = 22
const DOT_GAP = spacing[4]

type Props = {
  count: number
  /** May stand between two dots, and beyond the ends: the last dot and the first are neighbours. */
  activeIndex: SharedValue<number>
}

/** The dots of a pager. The active one is a pill. */
export function DotIndicator({ count, activeIndex }: Props) {
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place in the row
        <DotItem key={index} index={index} count={count} activeIndex={activeIndex} />
      ))}
    </View>
  )
}

function DotItem({ index, count, activeIndex }: Props & { index: number }) {
  const style = useAnimatedStyle(() => {
    const activity = 1 - Math.min(1, loopDistance(activeIndex.get(), index, count))
    return {
      width: DOT_SIZE + (DOT_PILL_WIDTH - DOT_SIZE) * activity,
      backgroundColor: interpolateColor(activity, [0, 1], [primitive.blues[200], primitive.brand.blue]),
    }
  })
  return <Animated.View style={[styles.dot, style]} />
}

/** The distance of two places on a ring. */
export function loopDistance(active: number, index: number, count: number) {
  'worklet'
  const distance = Math.abs(active - index)
  return Math.min(distance, Math.abs(distance - count))
}

const styles = StyleSheet.create({
  row: {
    height: spacing[32],
    marginTop: spacing[40],
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DOT_GAP,
  },
  dot: { height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
})
