import { clamp01 } from '@/design/motion/progress'
import type { Rect } from '../ShellMorphCanvasProps'

export const NO_RECT: Rect = { x: 0, y: 0, width: 0, height: 0 }

type MotionInput = {
  historyProgress: number
  chapterProgress: number
  practiceProgress: number
  /** True while the chapter view is opening, false while it is closing. */
  isChapterOpening: boolean
  scrollY: number
  chapterScroll: number
  /** Vertical distance of the compact cards from their position in the layout. */
  compactShift: number
  sourceRect: Rect
  sourceIndex: number
}

export type ShellMotion = ReturnType<typeof shellMotion>

/**
 * Returns all animated values of one frame. Limits progress values to the range from 0 to 1, because springs
 * overshoot.
 */
export function shellMotion(input: MotionInput) {
  'worklet'
  const chapterProgress = clamp01(input.chapterProgress)
  const isPastChapterOpen = input.sourceRect.width > 0
  return {
    ...input,
    historyProgress: clamp01(input.historyProgress),
    chapterProgress,
    practiceProgress: clamp01(input.practiceProgress),
    /** True if the chapter view grows from the row of a past chapter, false if it grows from the card. */
    isPastChapterOpen,
    /**
     * Progress with which the card turns into its own chapter view. Always 0 for past chapters, which only cover the
     * card.
     */
    ownChapterProgress: isPastChapterOpen ? 0 : chapterProgress,
  }
}
