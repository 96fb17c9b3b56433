import { clamp01 } from '@/design/progress'
import type { Rect } from '../ShellMorphCanvasProps'

export const NO_RECT: Rect = { x: 0, y: 0, width: 0, height: 0 }

type MotionInput = {
  history: number
  chapter: number
  practice: number
  /** Whether the chapter view was last on its way up. */
  chapterOpens: boolean
  scrollY: number
  chapterScroll: number
  /** How far the compact cards stand from where the layout has them. */
  compactShift: number
  sourceRect: Rect
  sourceIndex: number
}

export type ShellMotion = ReturnType<typeof shellMotion>

/** Where everything that moves stands in this frame. Springs may swing past their ends, the drawing doesn't. */
export function shellMotion(input: MotionInput) {
  'worklet'
  const chapter = clamp01(input.chapter)
  const fromRow = input.sourceRect.width > 0
  return {
    ...input,
    history: clamp01(input.history),
    chapter,
    practice: clamp01(input.practice),
    /** The chapter view grows out of the row of a past chapter, not out of the card. */
    fromRow,
    /** The chapter's progress as the card sees it, which melts into its own chapter but not into another. */
    melting: fromRow ? 0 : chapter,
  }
}
