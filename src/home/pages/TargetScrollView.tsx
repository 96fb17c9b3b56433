import type { ReactNode } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { useContentColumn } from './useContentColumn'

export type TargetScroll = ReturnType<typeof useTargetScroll>

/** Scroll position of a `TargetScrollView`. */
export function useTargetScroll() {
  const scrollRef = useAnimatedRef<Animated.ScrollView>()
  const offset = useSharedValue(0)
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y))
  return {
    scrollRef,
    onScroll,
    offset,
    scrollToTop() {
      scrollRef.current?.scrollTo({ y: 0, animated: false })
      offset.set(0)
    },
  }
}

type Props = {
  scroll: TargetScroll
  /** Height of the content. Default: the height of `children`. */
  height?: number
  children: ReactNode
}

/** A scroll view for touch targets. The canvas behind them draws the content, and follows the same scroll offset. */
export function TargetScrollView({ scroll, height, children }: Props) {
  const column = useContentColumn()
  const insets = useSafeAreaInsets()
  return (
    <Animated.ScrollView
      ref={scroll.scrollRef}
      onScroll={scroll.onScroll}
      bounces={false}
      overScrollMode="never"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      contentContainerStyle={{ paddingBottom: insets.bottom + spacing[24] }}
    >
      <View style={{ marginLeft: column.left, width: column.width, height }}>{children}</View>
    </Animated.ScrollView>
  )
}
