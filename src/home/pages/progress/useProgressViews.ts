import { useState } from 'react'
import { useAnimatedReaction, useSharedValue, withSpring } from 'react-native-reanimated'
import { analytics } from '@/platform/services/analytics'
import type { ChapterViewModel } from '@/shell-canvas/chapters'
import { NO_RECT } from '@/shell-canvas/geometry/motion'
import type { Rect } from '@/shell-canvas/ShellMorphCanvasProps'
import { HALF_OPEN_PROGRESS, MORPH_SPRING, OPENING_PROGRESS } from '../morph'
import { useTargetScroll } from '../TargetScrollView'

const NO_INDEX = -1

export type ProgressViews = ReturnType<typeof useProgressViews>

/** State of the page's views: the progress column, the History view in front of it, and a chapter in front of both. */
export function useProgressViews() {
  const historyProgress = useSharedValue(0)
  const chapterProgress = useSharedValue(0)
  const historyScroll = useTargetScroll()
  const chapterScroll = useTargetScroll()
  /** Row of the past chapter that is open. The canvas lets the chapter grow from there. */
  const sourceRect = useSharedValue(NO_RECT)
  const sourceIndex = useSharedValue(NO_INDEX)
  useAnimatedReaction(
    () => chapterProgress.get() > 0,
    (isOpen, wasOpen) => {
      if (isOpen || !wasOpen) return
      sourceRect.set(NO_RECT)
      sourceIndex.set(NO_INDEX)
    },
  )
  const [selectedId, setSelectedId] = useState<string>()
  const [isBadgeOpen, setBadgeOpen] = useState(false)

  const isAnyViewOpen = () => historyProgress.get() > OPENING_PROGRESS || chapterProgress.get() > OPENING_PROGRESS

  function openHistory() {
    if (isAnyViewOpen()) return
    historyScroll.scrollToTop()
    chapterProgress.set(0)
    historyProgress.set(withSpring(1, MORPH_SPRING))
  }

  /** `id`: a past chapter, which grows from its row in the list. Without `id`, the active chapter opens. */
  function openChapter(id?: string, row = NO_RECT, index = NO_INDEX) {
    setSelectedId(id)
    sourceRect.set(row)
    sourceIndex.set(index)
    chapterScroll.scrollToTop()
    historyProgress.set(1)
    chapterProgress.set(withSpring(1, MORPH_SPRING))
  }

  return {
    historyProgress,
    chapterProgress,
    historyScroll,
    chapterScroll,
    sourceRect,
    sourceIndex,
    selectedId,
    isBadgeOpen,
    setBadgeOpen,
    openHistory,

    openActiveChapter(id: number | undefined) {
      if (chapterProgress.get() > OPENING_PROGRESS) return
      analytics.capture('chapter_shown', { source: 'progress', chapter_id: id ?? null })
      openChapter()
    },

    openPastChapter({ id, status }: ChapterViewModel, row: Rect, index: number) {
      if (chapterProgress.get() > OPENING_PROGRESS) return
      analytics.capture('chapter_shown', { source: 'progress_history', chapter_id: id, chapter_status: status })
      openChapter(id, row, index)
    },

    /** Closes the topmost view. Returns false if none is open. */
    goBack() {
      if (isBadgeOpen) setBadgeOpen(false)
      else if (chapterProgress.get() > HALF_OPEN_PROGRESS) chapterProgress.set(withSpring(0, MORPH_SPRING))
      else if (isAnyViewOpen()) {
        chapterProgress.set(withSpring(0, MORPH_SPRING))
        historyProgress.set(withSpring(0, MORPH_SPRING))
      } else return false
      return true
    },

    /** Closes all views without animations. */
    reset() {
      setBadgeOpen(false)
      chapterProgress.set(0)
      historyProgress.set(0)
    },
  }
}
