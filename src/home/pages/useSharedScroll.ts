import type Animated from 'react-native-reanimated'
import {
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated'

/** From here on the chapter view counts as open: it is what fingers scroll and tap. */
export const CHAPTER_OPEN = 0.925

/** One scroll view moves the page's own content, and an open chapter over it. Each keeps its place. */
export function useSharedScroll(chapter: SharedValue<number>) {
  const scrollRef = useAnimatedRef<Animated.ScrollView>()
  const pageScroll = useSharedValue(0)
  const chapterScroll = useSharedValue(0)
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    const owner = chapter.get() > CHAPTER_OPEN ? chapterScroll : pageScroll
    owner.set(contentOffset.y)
  })
  useAnimatedReaction(
    () => chapter.get() > CHAPTER_OPEN,
    (open, before) => {
      if (before === null || open === before) return
      if (open) chapterScroll.set(0)
      scrollTo(scrollRef, 0, open ? 0 : pageScroll.get(), false)
    },
  )
  return { scrollRef, onScroll, pageScroll, chapterScroll }
}
