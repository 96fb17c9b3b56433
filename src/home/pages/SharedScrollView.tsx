import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { clippedStyle } from '@/platform/clippedStyle'
import { useContentColumn } from './useContentColumn'
import type { SharedScroll } from './useSharedScroll'

type Props = {
  scroll: SharedScroll
  chapter: SharedValue<number>
  /** Height of the page's own content. */
  height: number
  bottomPadding: number
  children: ReactNode
}

/** Scrolls touch targets; what they lie on is painted by the canvas, which follows the same offsets. */
export function SharedScrollView({ scroll, chapter, height, bottomPadding, children }: Props) {
  const column = useContentColumn()
  const { scrollRef, onScroll, chapterContentHeight } = scroll
  const contentHeight = useAnimatedStyle(() => {
    const opened = chapter.get()
    if (opened >= 1) return { height: chapterContentHeight.get() }
    return { height: opened <= 0 ? height : Math.max(height, chapterContentHeight.get()) }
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
      <Animated.View style={[styles.content, { marginLeft: column.left, width: column.width }, contentHeight]}>
        {children}
      </Animated.View>
    </Animated.ScrollView>
  )
}

// What belongs to another view must not lengthen this one.
// A copy: the shared object itself would become a class, and lose against the `overflow` that the sheets' library sets.
const styles = StyleSheet.create({ content: { ...clippedStyle } })
