import { lerp, ramp } from '@/design/progress'
import { spacing } from '@/design/tokens'
import type { HistoryCard } from './historyCard'
import type { ShellMotion } from './motion'

export const PAST_CHAPTER_HEIGHT = spacing[80] + spacing[16]
export const PAST_CHAPTER_STEP = PAST_CHAPTER_HEIGHT + spacing[8]
/** Between the card and the first past chapter. */
export const STACK_GAP = spacing[8]
const GOALS_GAP = spacing[16]
export const GOALS_HEIGHT_RATIO = 124 / 354

type HistoryStack = ReturnType<typeof historyStack>

/** The past chapters fan out of a pile below the card. */
export function historyStack({ history, chapter }: ShellMotion, { box }: HistoryCard) {
  'worklet'
  const spread = ramp(history, 0.35, 1)
  return {
    x: box.x,
    y: box.y + box.height + STACK_GAP,
    width: box.width,
    scale: lerp(0.7, 1, spread),
    step: PAST_CHAPTER_STEP * spread,
    opacity: ramp(history, 0.3, 0.7) * (1 - ramp(chapter, 0, 0.85)),
  }
}

/** How far a row's shadow reaches beyond it. */
const SHADOW = 33

/** Whether anything of a row is in the window: years of learning leave dozens that aren't. */
export function isRowInWindow({ y, step, scale }: HistoryStack, index: number, { height }: { height: number }) {
  'worklet'
  const top = y + index * step * scale
  return top < height + SHADOW && top + PAST_CHAPTER_HEIGHT * scale > -SHADOW
}

export type GoalsWidget = ReturnType<typeof goalsWidget>

/** The way to the learner's goals, below the card of the plan. */
export function goalsWidget({ chapter }: ShellMotion, { box, scrolled }: HistoryCard) {
  'worklet'
  return {
    /** Its top in the scrolled content. */
    restTop: box.y + box.height + GOALS_GAP + scrolled,
    box: { x: box.x, y: box.y + box.height + GOALS_GAP, width: box.width, height: box.width * GOALS_HEIGHT_RATIO },
    opacity: 1 - ramp(chapter, 0, 0.85),
  }
}
