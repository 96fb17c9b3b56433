import type Animated from 'react-native-reanimated'
import {
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { likelyChapterContent } from '@/shell-canvas/geometry/targets'
import { OPEN_CHAPTER_PROGRESS } from './morph'

export type SharedScroll = ReturnType<typeof useSharedScroll>

/**
 * Scroll positions of a page and of the chapter that opens over it. Both use the same scroll view. Also returns two
 * measurements of the chapter, which the scroll view and the touch targets need.
 */
export function useSharedScroll(chapterProgress: SharedValue<number>, stepCount: number) {
  const scrollRef = useAnimatedRef<Animated.ScrollView>()
  const pageScroll = useSharedValue(0)
  const chapterScroll = useSharedValue(0)
  const estimate = likelyChapterContent(useSafeAreaInsets().top, stepCount)
  const chapterStepsTop = useSharedValue(estimate.stepsTop)
  const chapterContentHeight = useSharedValue(estimate.height)

  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    const activeScroll = chapterProgress.get() > OPEN_CHAPTER_PROGRESS ? chapterScroll : pageScroll
    activeScroll.set(contentOffset.y)
  })
  useAnimatedReaction(
    () => chapterProgress.get() > OPEN_CHAPTER_PROGRESS,
    (isOpen, wasOpen) => {
      if (wasOpen === null || isOpen === wasOpen) return
      if (isOpen) chapterScroll.set(0)
      const offset = isOpen ? 0 : pageScroll.get()
      // The content gets its new height with the next frame.
      requestAnimationFrame(() => scrollTo(scrollRef, 0, offset, false))
    },
  )
  return {
    scrollRef,
    onScroll,
    pageScroll,
    chapterScroll,
    /** The canvas writes these values when it has measured the chapter. */
    chapterStepsTop,
    chapterContentHeight,
  }
}
