import { lerp, ramp } from '@/design/motion/progress'
import { radius, spacing } from '@/design/tokens'
import type { HistoryCard } from './historyCard'
import { BUTTON_SIZE, CARD_PADDING, LINE, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'
import { cardTargets } from './targets'

const TITLE_SLIDE = spacing[32]

export type ChapterView = ReturnType<typeof chapterView>

/** Positions in the chapter view. It grows from the active chapter's card, or from the row of a past chapter. */
export function chapterView(layout: ShellLayout, motion: ShellMotion, card: HistoryCard) {
  'worklet'
  const { column, screen, introTop, introHeight, chapterStepsTop, safeTop } = layout
  const { chapterProgress, isPastChapterOpen, sourceRect, scrollY, chapterScroll } = motion
  const source = isPastChapterOpen
    ? { ...sourceRect, y: sourceRect.y - scrollY }
    : { x: card.box.x, y: card.sourceTop, width: card.box.width, height: cardTargets(0, layout.stepCount, true).height }
  const scrolled = chapterProgress * chapterScroll
  const navTop = safeTop - scrolled
  return {
    visible: chapterProgress > 0,
    box: {
      x: lerp(source.x, 0, chapterProgress),
      y: lerp(source.y, 0, chapterProgress),
      width: lerp(source.width, screen.width, chapterProgress),
      height: lerp(source.height, screen.height, chapterProgress),
    },
    radius: lerp(radius.medium, 0, chapterProgress),
    title: {
      y: navTop + (BUTTON_SIZE - LINE.labelL) / 2 + lerp(TITLE_SLIDE, 0, chapterProgress),
      opacity: chapterProgress ** 2,
    },
    intro: {
      x: column.x,
      y: introTop - scrolled,
      width: column.width,
      height: introHeight,
      /** Applies to the card only. Its texts keep their size. */
      scale: lerp(0.5, 1, chapterProgress),
      opacity: chapterProgress ** 2,
    },
    /** The steps of a past chapter. Those of the active chapter are in `historyCard`. */
    steps: {
      x: card.box.x + CARD_PADDING * (1 - chapterProgress),
      y: chapterStepsTop - scrolled,
      width: lerp(card.steps.width, card.box.width, chapterProgress),
    },
    stepsOpacity: isPastChapterOpen ? ramp(chapterProgress, 0.15, 0.85) : 0,
  }
}
