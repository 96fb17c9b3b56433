import { chainHeight, STEP_GAP, STEP_HEIGHT } from './chain'
import { PAST_CHAPTER_DISTANCE, PAST_CHAPTER_HEIGHT, STACK_GAP } from './historyStack'
import { EXPANDED_TITLE_SCALE } from './historyTitle'
import { CARD_PADDING, contentTop, LINE } from './layout'

/** Heights of parts of the card: above the first step, below the last one, and the footer. */
const ABOVE_STEPS = CARD_PADDING + Math.max(48, LINE.labelS + 4 + LINE.headingL) + 24
const BELOW_STEPS = CARD_PADDING
const FOOTER = 24 + LINE.labelS

export type CardTargets = ReturnType<typeof cardTargets>

/** Returns the touch targets of the card in the History view, relative to the scrolled content. */
export function cardTargets(top: number, stepCount: number, hasFooter: boolean) {
  'worklet'
  const height = ABOVE_STEPS + chainHeight(1, stepCount) + (hasFooter ? FOOTER : 0) + BELOW_STEPS
  return { top, height, stepsTop: top + ABOVE_STEPS, bottom: top + height }
}

/** Position of a step, relative to the top of its chain. */
export const stepTarget = (index: number) => ({ top: index * (STEP_HEIGHT + STEP_GAP), height: STEP_HEIGHT })

export const pastChapterTarget = ({ bottom }: CardTargets, index: number) => ({
  top: bottom + STACK_GAP + index * PAST_CHAPTER_DISTANCE,
  height: PAST_CHAPTER_HEIGHT,
})

/** Returns the vertical middle of the History view's title, in points from the top of the window. */
export const titleMiddle = (safeTop: number) => contentTop(safeTop) + (LINE.labelM * EXPANDED_TITLE_SCALE) / 2
