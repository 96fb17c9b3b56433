/*
 * Merges the offset, visible height and content height of a scroll view into one ref, as
 * scrolling, layout and content changes report them, and works out both flags again from all three
 * after each report.
 */
import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

/**
 * Returns whether a scroll view has more content above and below its visible part. Renders only when one of these
 * values changes.
 */
export function useScrollEdges() {
  const metrics = useRef({ offset: 0, height: 0, contentHeight: 0 })
  const [hasMore, setHasMore] = useState({ above: false, below: false })

  function updateMetrics(change: Partial<typeof metrics.current>) {
    const { offset, height, contentHeight } = Object.assign(metrics.current, change)
    const above = offset > 0
    // The 1 absorbs fractions: at offset 299.5 with height 300 and content height 600, 599.5 is
    // not below 599, so the end counts as reached. Height 0, before the first layout, gives false.
    const below = height > 0 && offset + height < contentHeight - 1
    setHasMore((last) => (last.above === above && last.below === below ? last : { above, below }))
  }

  return {
    hasMore,
    scrollProps: {
      scrollEventThrottle: 16,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        updateMetrics({
          offset: nativeEvent.contentOffset.y,
          height: nativeEvent.layoutMeasurement.height,
          contentHeight: nativeEvent.contentSize.height,
        }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => updateMetrics({ height: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, contentHeight: number) => updateMetrics({ contentHeight }),
    },
  }
}
