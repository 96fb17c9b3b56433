import { useState } from 'react'
import { useAnimatedReaction, useSharedValue, withSpring } from 'react-native-reanimated'
import { analytics } from '@/platform/analytics'
import type { ChapterViewModel } from '@/shell-canvas/chapters'
import type { Rect } from '@/shell-canvas/ShellMorphCanvasProps'
import { MORPH_SPRING, OPENING_PROGRESS } from '../morph'
import { useSharedScroll } from '../useSharedScroll'

const NO_ROW: Rect = { x: 0, y: 0, width: 0, height: 0 }

export type ProgressViews = ReturnType<typeof useProgressViews>

/** State of the page's views: the home column, the History view in front of it, and a chapter in front of both. */
export function useProgressViews(stepCount: number) {
  const history = useSharedValue(0)
  const chapter = useSharedValue(0)
  const scroll = useSharedScroll(chapter, stepCount)
  const { scrollRef, pageScroll, chapterScroll } = scroll
  /** Row of the past chapter that is open. The canvas lets the chapter grow from there. */
  const sourceRect = useSharedValue(NO_ROW)
  const sourceIndex = useSharedValue(-1)
  useAnimatedReaction(
    () => chapter.get() > 0,
    (open, before) => {
      if (open || !before) return
      sourceRect.set(NO_ROW)
      sourceIndex.set(-1)
    },
  )
  const [selectedId, setSelectedId] = useState<string>()
  const [badgeOpen, setBadgeOpen] = useState(false)

  const isMoving = () => history.get() > OPENING_PROGRESS || chapter.get() > OPENING_PROGRESS

  function openHistory() {
    if (isMoving()) return
    scrollRef.current?.scrollTo({ y: 0, animated: false })
    pageScroll.set(0)
    chapter.set(0)
    history.set(withSpring(1, MORPH_SPRING))
  }

  function openChapter(id: string | undefined, row: Rect, index: number) {
    setSelectedId(id)
    sourceRect.set(row)
    sourceIndex.set(index)
    chapterScroll.set(0)
    history.set(1)
    chapter.set(withSpring(1, MORPH_SPRING))
  }

  return {
    history,
    chapter,
    scroll,
    sourceRect,
    sourceIndex,
    selectedId,
    badgeOpen,
    setBadgeOpen,
    openHistory,

    openActiveChapter(id: number | undefined) {
      if (chapter.get() > OPENING_PROGRESS) return
      analytics.capture('chapter_shown', { source: 'progress', chapter_id: id ?? null })
      openChapter(undefined, NO_ROW, -1)
    },

    /** Opens the chapter from its row in the list. */
    openPastChapter({ id, status }: ChapterViewModel, row: Rect, index: number) {
      if (chapter.get() > OPENING_PROGRESS) return
      analytics.capture('chapter_shown', { source: 'progress_history', chapter_id: id, chapter_status: status })
      openChapter(id, row, index)
    },

    /** Closes the topmost view. Returns false if none is open. */
    goBack() {
      if (badgeOpen) setBadgeOpen(false)
      else if (chapter.get() > 0.5) chapter.set(withSpring(0, MORPH_SPRING))
      else if (isMoving()) {
        chapter.set(withSpring(0, MORPH_SPRING))
        history.set(withSpring(0, MORPH_SPRING))
      } else return false
      return true
    },

    /** Closes all views without animations. */
    reset() {
      setBadgeOpen(false)
      chapter.set(0)
      history.set(0)
    },
  }
}
