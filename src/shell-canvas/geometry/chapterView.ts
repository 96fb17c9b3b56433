import { lerp, ramp } from '@/design/progress'
import { radius, spacing } from '@/design/tokens'
import { chainHeight } from './chain'
import type { HistoryCard } from './historyCard'
import { BUTTON_SIZE, BUTTON_SLIDE, CARD_PADDING, INTRO_GAP, LINE, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'

const TITLE_SLIDE = spacing[32]

/** Height of the card in the History view, from which the chapter view grows. */
function cardHeight(stepCount: number) {
  'worklet'
  if (stepCount === 0) return 0
  const header = Math.max(48, LINE.labelS + 4 + LINE.headingL)
  return 4 * CARD_PADDING + header + chainHeight(1, stepCount) + LINE.labelS
}

export type ChapterView = ReturnType<typeof chapterView>

/** Positions in the chapter view. It grows from the active chapter's card, or from the row of a past chapter. */
export function chapterView(layout: ShellLayout, motion: ShellMotion, card: HistoryCard) {
  'worklet'
  const { column, screen, introTop, introHeight, safeTop } = layout
  const { chapter, history, fromRow, sourceRect, scrollY, chapterScroll } = motion
  const source = fromRow
    ? { ...sourceRect, y: sourceRect.y - scrollY }
    : { x: card.box.x, y: card.sourceTop, width: card.box.width, height: cardHeight(layout.stepCount) }
  const navTop = safeTop - chapter * chapterScroll
  const slide = lerp(BUTTON_SLIDE, 0, chapter)
  return {
    visible: chapter > 0,
    box: {
      x: lerp(source.x, 0, chapter),
      y: lerp(source.y, 0, chapter),
      width: lerp(source.width, screen.width, chapter),
      height: lerp(source.height, screen.height, chapter),
    },
    radius: lerp(radius.medium, 0, chapter),
    buttons: {
      y: navTop,
      left: column.x - slide,
      right: column.x + column.width - BUTTON_SIZE + slide,
      opacity: ramp(chapter, 0, 0.3),
    },
    title: { y: navTop + (BUTTON_SIZE - LINE.labelL) / 2 + lerp(TITLE_SLIDE, 0, chapter), opacity: chapter ** 2 },
    intro: {
      x: column.x,
      y: introTop - history * chapter * chapterScroll,
      width: column.width,
      height: introHeight,
      /** Applies to the card only. Its texts keep their size. */
      scale: lerp(0.5, 1, chapter),
      opacity: chapter ** 2,
    },
    /** The steps of a past chapter. Those of the active chapter are in `historyCard`. */
    steps: {
      x: card.box.x + CARD_PADDING * (1 - chapter),
      y: introTop + introHeight + INTRO_GAP - history * chapterScroll,
      width: lerp(card.steps.width, card.box.width, chapter),
    },
    stepsOpacity: fromRow ? ramp(chapter, 0.15, 0.85) : 0,
  }
}

/** Top of the steps and height of the whole chapter view, in scrolled coordinates. */
export function chapterContent({ introTop, introHeight, detailStepCount }: ShellLayout) {
  const stepsTop = introTop + introHeight + INTRO_GAP
  return { stepsTop, height: stepsTop + chainHeight(1, detailStepCount) }
}
