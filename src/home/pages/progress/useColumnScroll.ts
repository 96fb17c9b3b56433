import { useAnimatedScrollHandler, useAnimatedStyle, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { isTablet } from '@/design/type'

export type ColumnScroll = ReturnType<typeof useColumnScroll>

/**
 * Scroll position of the progress column. The canvas needs it to draw the cards, and `usePageDrag` to find the end of
 * the page.
 */
export function useColumnScroll() {
  const offset = useSharedValue(0)
  const contentHeight = useSharedValue(0)
  const viewportHeight = useSharedValue(0)
  /** Centres a short column on tall tablets. */
  const centerOffset = useDerivedValue(() =>
    isTablet && contentHeight.get() > 0 && viewportHeight.get() > 0
      ? Math.max(0, Math.round((viewportHeight.get() - contentHeight.get()) / 2))
      : 0,
  )
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y))
  return {
    offset,
    centerOffset,
    isAtEnd: useDerivedValue(() => offset.get() >= contentHeight.get() - viewportHeight.get() - 1),
    centeredStyle: useAnimatedStyle(() => ({ transform: [{ translateY: centerOffset.get() }] })),
    events: {
      onScroll,
      onContentSizeChange: (_width: number, height: number) => contentHeight.set(height),
      onLayout: (event: { nativeEvent: { layout: { height: number } } }) =>
        viewportHeight.set(event.nativeEvent.layout.height),
    },
  }
}
