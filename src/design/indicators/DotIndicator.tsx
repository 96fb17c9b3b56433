import { StyleSheet, View } from 'react-native'
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { primitive, spacing } from '../tokens'

const DOT_SIZE = spacing[8]
const DOT_PILL_WIDTH = 22
const DOT_GAP = spacing[4]

type Props = {
  count: number
  /** Can have a fraction, and can go beyond the ends: the first dot follows the last one. */
  activeIndex: SharedValue<number>
}

/** Shows the current page of a pager. The active dot is wider. */
export function DotIndicator({ count, activeIndex }: Props) {
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is identified by its position
        <DotItem key={index} index={index} count={count} activeIndex={activeIndex} />
      ))}
    </View>
  )
}

function DotItem({ index, count, activeIndex }: Props & { index: number }) {
  const style = useAnimatedStyle(() => {
    const activeProgress = 1 - Math.min(1, loopDistance(activeIndex.get(), index, count))
    return {
      width: DOT_SIZE + (DOT_PILL_WIDTH - DOT_SIZE) * activeProgress,
      backgroundColor: interpolateColor(activeProgress, [0, 1], [primitive.blues[200], primitive.brand.blue]),
    }
  })
  return <Animated.View style={[styles.dot, style]} />
}

/** Returns the distance between two positions in a loop of `count` pages. */
export function loopDistance(active: number, index: number, count: number) {
  'worklet'
  const distance = Math.abs(active - index) % count
  return Math.min(distance, count - distance)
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
