/*
 * Derives one frame for the canvas from the layout and the parent's shared values. `shellMotion`
 * first merges progress, scroll and source values, then `shellFrame` applies the result to the
 * layout. A separate reaction remembers which way the chapter last moved, and the derived value
 * reads that as well.
 */
import { useAnimatedReaction, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { shellFrame } from './geometry/frame'
import type { ShellLayout } from './geometry/layout'
import { NO_RECT, shellMotion } from './geometry/motion'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

/** Calculates the frame on the UI thread from the parent's shared values, without renders. */
export function useShellFrame(layout: ShellLayout, props: ShellMorphCanvasProps) {
  const { historyProgress, chapterProgress, practiceProgress, scrollOffsetY, chapterScrollY } = props
  const { homeScrollOffset, compactRectYOffset, stackSourceRect, stackSourceIndex } = props

  const isChapterOpening = useSharedValue(true)
  useAnimatedReaction(
    () => chapterProgress?.get() ?? 0,
    (progress, before) => {
      // The first run has no earlier value to compare with, so the initial `true` stays. Going
      // from 0.4 to 0.6 sets `true`, from 0.6 to 0.4 `false`.
      if (before !== null && progress !== before) isChapterOpening.set(progress > before)
    },
  )
  return useDerivedValue(() =>
    shellFrame(
      layout,
      shellMotion({
        historyProgress: historyProgress.get(),
        chapterProgress: chapterProgress?.get() ?? 0,
        practiceProgress: practiceProgress?.get() ?? 0,
        isChapterOpening: isChapterOpening.get(),
        scrollY: scrollOffsetY?.get() ?? 0,
        chapterScroll: chapterScrollY?.get() ?? 0,
        compactShift: (compactRectYOffset?.get() ?? 0) - (homeScrollOffset?.get() ?? 0),
        sourceRect: stackSourceRect?.get() ?? NO_RECT,
        sourceIndex: stackSourceIndex?.get() ?? -1,
      }),
    ),
  )
}
