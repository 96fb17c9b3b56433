import { useAnimatedScrollHandler, useAnimatedStyle, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { isTablet } from '@/design/type'

export type ColumnScroll = ReturnType<typeof useColumnScroll>

/**
 * Scroll position of the progress column. The canvas needs it to draw the cards, and `usePageDrag` to find the end of
 * the page.
 */
export function useColumnScroll() {
  const offset = useSharedValue(0)
  const content = useSharedValue(0)
  const viewport = useSharedValue(0)
  /** Centres a short column on tall tablets. */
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
