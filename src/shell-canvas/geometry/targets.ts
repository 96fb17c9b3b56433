import { spacing } from '@/design/tokens'
import { isTablet, resolveFontSize, TEXT_SCALE } from '@/design/type'
import { chainHeight, STEP_GAP, STEP_HEIGHT } from './chain'
import { EXPANDED_TITLE_SCALE, OUTDENT } from './historyChrome'
import { PAST_CHAPTER_HEIGHT, PAST_CHAPTER_STEP, STACK_GAP } from './historyStack'
import { BUTTON_SIZE, growthOf, LINE } from './layout'

/** The title of the History view, as a host reckons with it. */
export const TITLE_LINE = resolveFontSize(14) * 1.1 * TEXT_SCALE

/** The card around its steps: a header above and padding below, and a line for the chapter to come. */
const FIRST_STEP = (isTablet ? 110 : 97) + growthOf('labelS', 'headingL')
const CARD_WITHOUT_STEPS = FIRST_STEP + 24
const CARD_FOOTER = (isTablet ? 40 : 38) + growthOf('labelS')

export type CardTargets = ReturnType<typeof cardTargets>

/**
 * Where a host lays its touch targets over the History view, in the scrolled content. It reckons with round numbers, so
 * what is painted stands up to four points lower.
 */
export function cardTargets(top: number, stepCount: number, hasFooter: boolean) {
  const height = CARD_WITHOUT_STEPS + chainHeight(1, stepCount) + (hasFooter ? CARD_FOOTER : 0)
  return { top, height, stepsTop: top + FIRST_STEP, bottom: top + height }
}

/** Where a step lies, measured from the top of its chain. */
export const stepTarget = (index: number) => ({ top: index * (STEP_HEIGHT + STEP_GAP), height: STEP_HEIGHT })

export const pastChapterTarget = ({ bottom }: CardTargets, index: number) => ({
  top: bottom + STACK_GAP + index * PAST_CHAPTER_STEP,
  height: PAST_CHAPTER_HEIGHT,
})

type Corners = { column: { left: number; width: number }; safeTop: number; scrolled: number }

/** The round buttons beside the title of the History view. They scroll away with it. */
export function historyCorners({ column, safeTop, scrolled }: Corners) {
  'worklet'
  const titleTop = Math.max(safeTop + spacing[16], spacing[24])
  const y = titleTop + (LINE.labelM * EXPANDED_TITLE_SCALE - BUTTON_SIZE) / 2 - scrolled
  return {
    left: { x: column.left - OUTDENT, y },
    right: { x: column.left + column.width - BUTTON_SIZE + OUTDENT, y },
  }
}

export function chapterCorners({ column, safeTop, scrolled }: Corners) {
  'worklet'
  const y = safeTop - scrolled
  return { left: { x: column.left, y }, right: { x: column.left + column.width - BUTTON_SIZE, y } }
}

/** Until the canvas has measured the introduction of the chapter. */
const LIKELY_INTRO_HEIGHT = 600

export function likelyChapterContent(safeTop: number, stepCount: number) {
  const stepsTop = safeTop + spacing[64] + spacing[16] + LIKELY_INTRO_HEIGHT + spacing[40]
  return { stepsTop, height: stepsTop + chainHeight(1, stepCount) }
}
