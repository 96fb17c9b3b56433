import { lerp, ramp } from '@/design/motion/progress'
import { spacing } from '@/design/tokens'
import type { HistoryCard } from './historyCard'
import type { ShellMotion } from './motion'

export const PAST_CHAPTER_HEIGHT = spacing[80] + spacing[16]
export const PAST_CHAPTER_DISTANCE = PAST_CHAPTER_HEIGHT + spacing[8]
/** Gap between the card and the first past chapter. */
export const STACK_GAP = spacing[8]
const GOALS_GAP = spacing[16]
export const GOALS_HEIGHT_RATIO = 124 / 354

type HistoryStack = ReturnType<typeof historyStack>

/** Positions of the past chapters below the card. They spread out from a pile. */
export function historyStack({ historyProgress, chapterProgress }: ShellMotion, { box }: HistoryCard) {
  'worklet'
  const spread = ramp(historyProgress, 0.35, 1)
  return {
    x: box.x,
    y: box.y + box.height + STACK_GAP,
    width: box.width,
    scale: lerp(0.7, 1, spread),
    /** Distance between the tops of two rows, before `scale` is applied. */
    rowDistance: PAST_CHAPTER_DISTANCE * spread,
    opacity: ramp(historyProgress, 0.3, 0.7) * (1 - ramp(chapterProgress, 0, 0.85)),
  }
}

/** How far a row's shadow extends beyond the row. */
const SHADOW = 33

/** Returns whether a row is visible. Long histories have dozens of rows that need no drawing. */
export function isRowInWindow({ y, rowDistance, scale }: HistoryStack, index: number, { height }: { height: number }) {
  'worklet'
  const top = y + index * rowDistance * scale
  return top < height + SHADOW && top + PAST_CHAPTER_HEIGHT * scale > -SHADOW
}

export type GoalsWidget = ReturnType<typeof goalsWidget>

/** Position of the widget that opens the learner's goals, below the card. */
export function goalsWidget({ chapterProgress }: ShellMotion, { box }: HistoryCard) {
  'worklet'
  return {
    box: { x: box.x, y: box.y + box.height + GOALS_GAP, width: box.width, height: box.width * GOALS_HEIGHT_RATIO },
    opacity: 1 - ramp(chapterProgress, 0, 0.85),
  }
}
