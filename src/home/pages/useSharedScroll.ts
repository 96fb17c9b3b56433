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
import { CHAPTER_OPEN } from './morph'

export type SharedScroll = ReturnType<typeof useSharedScroll>

/** One scroll view moves the page's own content, and an open chapter over it. Each keeps its place. */
export function useSharedScroll(chapter: SharedValue<number>, stepCount: number) {
  const scrollRef = useAnimatedRef<Animated.ScrollView>()
  const pageScroll = useSharedValue(0)
  const chapterScroll = useSharedValue(0)
  const likely = likelyChapterContent(useSafeAreaInsets().top, stepCount)
  const chapterStepsTop = useSharedValue(likely.stepsTop)
  const chapterContentHeight = useSharedValue(likely.height)

  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    const owner = chapter.get() > CHAPTER_OPEN ? chapterScroll : pageScroll
    owner.set(contentOffset.y)
  })
  useAnimatedReaction(
    () => chapter.get() > CHAPTER_OPEN,
    (open, before) => {
      if (before === null || open === before) return
      if (open) chapterScroll.set(0)
      const place = open ? 0 : pageScroll.get()
      // The content has its new height only then.
      requestAnimationFrame(() => scrollTo(scrollRef, 0, place, false))
    },
  )
  return {
    scrollRef,
    onScroll,
    pageScroll,
    chapterScroll,
    /** Written by the canvas once it has measured the chapter. */
    chapterStepsTop,
    chapterContentHeight,
  }
}
