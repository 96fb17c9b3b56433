import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { useContentColumn } from './useContentColumn'
import type { SharedScroll } from './useSharedScroll'

type Props = {
  scroll: SharedScroll
  chapterProgress: SharedValue<number>
  /** Height of the content while no chapter is open. */
  height: number
  bottomPadding: number
  children: ReactNode
}

/** A scroll view for touch targets. The canvas behind them draws the content, and follows the same scroll offsets. */
export function SharedScrollView({ scroll, chapterProgress, height, bottomPadding, children }: Props) {
  const column = useContentColumn()
  const { scrollRef, onScroll, chapterContentHeight } = scroll
  const heightStyle = useAnimatedStyle(() => {
    const progress = chapterProgress.get()
    if (progress >= 1) return { height: chapterContentHeight.get() }
    return { height: progress <= 0 ? height : Math.max(height, chapterContentHeight.get()) }
  })
  return (
    <Animated.ScrollView
      ref={scrollRef}
      onScroll={onScroll}
      bounces={false}
      overScrollMode="never"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      contentContainerStyle={{ paddingBottom: bottomPadding }}
    >
      <Animated.View style={[styles.content, { marginLeft: column.left, width: column.width }, heightStyle]}>
        {children}
      </Animated.View>
    </Animated.ScrollView>
  )
}

// Clipped, so that touch targets of a closed view don't make the content longer. Pass a copy of `clippedStyle`: in
// browsers, `StyleSheet.create` turns the object itself into a CSS class, also for the bottom sheets, whose own
// `overflow` would then override it.
const styles = StyleSheet.create({ content: { ...clippedStyle } })
