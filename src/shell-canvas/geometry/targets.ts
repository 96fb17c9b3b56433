import { spacing } from '@/design/tokens'
import { isTablet, resolveFontSize, TEXT_SCALE } from '@/design/type'
import { chainHeight, STEP_GAP, STEP_HEIGHT } from './chain'
import { PAST_CHAPTER_DISTANCE, PAST_CHAPTER_HEIGHT, STACK_GAP } from './historyStack'
import { EXPANDED_TITLE_SCALE } from './historyTitle'
import { growthOf, LINE } from './layout'

/** Line height of the History view's title, for the layout of touch targets. */
export const TITLE_LINE = resolveFontSize(14) * 1.1 * TEXT_SCALE

/** Heights of parts of the card: above the first step, everything except the steps, and the footer. */
const FIRST_STEP = (isTablet ? 110 : 97) + growthOf('labelS', 'headingL')
const CARD_WITHOUT_STEPS = FIRST_STEP + 24
const CARD_FOOTER = (isTablet ? 40 : 38) + growthOf('labelS')

export type CardTargets = ReturnType<typeof cardTargets>

/**
 * Returns the touch targets of the card in the History view, relative to the scrolled content.
 * They use rounded sizes, so the drawing can be up to 4 points lower.
 */
export function cardTargets(top: number, stepCount: number, hasFooter: boolean) {
  const height = CARD_WITHOUT_STEPS + chainHeight(1, stepCount) + (hasFooter ? CARD_FOOTER : 0)
  return { top, height, stepsTop: top + FIRST_STEP, bottom: top + height }
}

/** Position of a step, relative to the top of its chain. */
export const stepTarget = (index: number) => ({ top: index * (STEP_HEIGHT + STEP_GAP), height: STEP_HEIGHT })

export const pastChapterTarget = ({ bottom }: CardTargets, index: number) => ({
  top: bottom + STACK_GAP + index * PAST_CHAPTER_DISTANCE,
  height: PAST_CHAPTER_HEIGHT,
})

/** Returns the vertical middle of the History view's title, in points from the top of the window. */
export const titleMiddle = (safeTop: number) =>
  Math.max(safeTop + spacing[16], spacing[24]) + (LINE.labelM * EXPANDED_TITLE_SCALE) / 2

/** Used until the canvas has measured the introduction of the chapter. */
const LIKELY_INTRO_HEIGHT = 600

export function likelyChapterContent(safeTop: number, stepCount: number) {
  const stepsTop = safeTop + spacing[64] + spacing[16] + LIKELY_INTRO_HEIGHT + spacing[40]
  return { stepsTop, height: stepsTop + chainHeight(1, stepCount) }
}
