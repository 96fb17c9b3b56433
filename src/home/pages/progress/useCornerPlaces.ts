import { useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { chapterCorners, historyCorners } from '@/shell-canvas/geometry/targets'
import { HALF_OPEN_PROGRESS } from '../morph'
import { useContentColumn } from '../useContentColumn'
import type { ProgressViews } from './useProgressViews'

/**
 * Positions of the round buttons that the canvas draws in the History view and in a chapter. They scroll with their
 * view.
 */
export function useCornerPlaces({ chapterProgress, scroll }: ProgressViews) {
  const column = useContentColumn()
  const safeTop = useSafeAreaInsets().top
  const { pageScroll, chapterScroll } = scroll
  const inHistory = useDerivedValue(() => historyCorners({ column, safeTop, scrolled: pageScroll.get() }))
  const inChapter = useDerivedValue(() => chapterCorners({ column, safeTop, scrolled: chapterScroll.get() }))
  return {
    back: useDerivedValue(() => (chapterProgress.get() > HALF_OPEN_PROGRESS ? inChapter : inHistory).get().left),
    badge: useDerivedValue(() => inChapter.get().right),
    conversations: useDerivedValue(() => inHistory.get().right),
  }
}
