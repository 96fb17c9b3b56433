import { useAnimatedScrollHandler, useAnimatedStyle, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { isTablet } from '@/design/type'

export type ColumnScroll = ReturnType<typeof useColumnScroll>

/** How far the home column is scrolled, for the canvas that paints its cards and for the drag that begins at its end. */
export function useColumnScroll() {
  const offset = useSharedValue(0)
  const content = useSharedValue(0)
  const viewport = useSharedValue(0)
  /** On a tall tablet a short column stands in the middle. */
  const centerOffset = useDerivedValue(() =>
    isTablet && content.get() > 0 && viewport.get() > 0
      ? Math.max(0, Math.round((viewport.get() - content.get()) / 2))
      : 0,
  )
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y))
  return {
    offset,
    centerOffset,
    isAtEnd: useDerivedValue(() => offset.get() >= content.get() - viewport.get() - 1),
    centered: useAnimatedStyle(() => ({ transform: [{ translateY: centerOffset.get() }] })),
    events: {
      onScroll,
      onContentSizeChange: (_width: number, height: number) => content.set(height),
      onLayout: (event: { nativeEvent: { layout: { height: number } } }) =>
        viewport.set(event.nativeEvent.layout.height),
    },
  }
}
