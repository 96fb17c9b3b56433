import { lerp, ramp } from '@/design/motion/progress'
import { radius, spacing } from '@/design/tokens'
import { resolveFontSize } from '@/design/type'
import { chainHeight } from './chain'
import { CARD_PADDING, INTRO_GAP, LINE, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'

/** Font size of the title on the compact card, relative to the History view. */
const COMPACT_TITLE_SCALE = resolveFontSize(18) / resolveFontSize(24)
const HEADER_LINE_GAP = 4
const TITLE_GAP = spacing[16]
/** Additional distance between the title and the card in the History view. */
const EXPANDED_TITLE_GAP = 20
/** Height of the edge of the previous chapter's card that is visible above the compact card. */
const PREVIOUS_CARD_EDGE = 17
/** Minimum speed at which the introduction pushes the steps down, in points per unit of progress. */
const MIN_INTRO_SPEED = 600
/** Progress of the chapter view at which the card's icon and texts have disappeared. */
const FADE_OUT_END = 0.85

export type ShellBackground = ReturnType<typeof shellBackground>

/** The blue background. It grows from the compact card to the whole window, and does not scroll. */
export function shellBackground(layout: ShellLayout, { historyProgress, compactShift }: ShellMotion) {
  'worklet'
  const { compactRect, screen } = layout
  return {
    x: lerp(compactRect.x, 0, historyProgress),
    y: lerp(compactRect.y + compactShift, 0, historyProgress),
    width: lerp(compactRect.width, screen.width, historyProgress),
    height: lerp(compactRect.height, screen.height, historyProgress),
    radius: lerp(radius.medium, 0, historyProgress),
  }
}

/** Distance between the top of the title and the top of the card below it. */
function titleToCardDistance({ cardTopOffset }: ShellLayout, historyProgress: number) {
  'worklet'
  return LINE.labelM + TITLE_GAP + lerp(0, EXPANDED_TITLE_GAP - cardTopOffset, historyProgress)
}

/**
 * Returns the top of the card while its own chapter view opens. The card moves from `topBelowTitle` to the position of
 * the steps in that view, and the introduction pushes it down by its height.
 */
function movingCardTop(
  topBelowTitle: number,
  { introTop, introHeight }: ShellLayout,
  { historyProgress, ownChapterProgress, chapterScroll }: ShellMotion,
  background: ShellBackground,
) {
  'worklet'
  const chapterViewTop = background.y - historyProgress * chapterScroll
  const topWithoutIntro = chapterViewTop + (introHeight > 0 ? introTop + INTRO_GAP : 0)
  // The minimum speed lets a low introduction finish pushing before the view is completely open.
  const pushedDistance = Math.min(introHeight, ownChapterProgress * Math.max(MIN_INTRO_SPEED, introHeight))
  return lerp(topBelowTitle, topWithoutIntro, ownChapterProgress) + pushedDistance
}

/** The card's header: the icon, with the label and the title on its right. */
function cardHeader({ historyProgress, ownChapterProgress }: ShellMotion, x: number, y: number) {
  'worklet'
  const iconSize = lerp(36, 48, historyProgress)
  const titleScale = lerp(COMPACT_TITLE_SCALE, 1, historyProgress)
  const titleHeight = LINE.headingL * titleScale
  const textHeight = LINE.labelS + HEADER_LINE_GAP + titleHeight
  const height = Math.max(iconSize, textHeight)
  const middle = y + height / 2
  return {
    height,
    icon: {
      x,
      y: middle - iconSize / 2,
      size: iconSize,
      radius: lerp(12, 16, historyProgress),
      opacity: 1 - ramp(ownChapterProgress, 0, FADE_OUT_END),
    },
    texts: {
      x: x + iconSize + lerp(16, 12, historyProgress),
      y: middle - textHeight / 2,
      titleY: middle + textHeight / 2 - titleHeight,
      titleScale,
    },
  }
}

export type HistoryCard = ReturnType<typeof historyCard>

/**
 * Positions on the active chapter's card, relative to the window. When its chapter view opens, the card dissolves until
 * only the steps are left.
 *
 * In this file, `lerp(a, b, historyProgress)` is `a` on the compact card and `b` in the History view.
 */
export function historyCard(layout: ShellLayout, motion: ShellMotion, background: ShellBackground) {
  'worklet'
  const { historyProgress, chapterProgress, ownChapterProgress } = motion
  // 1: the complete card. 0: only its steps are visible.
  const cardProgress = 1 - ownChapterProgress
  const padding = CARD_PADDING * cardProgress

  const left = background.x + lerp(CARD_PADDING, layout.column.x, historyProgress)
  const compactWidth = Math.max(0, layout.compactRect.width - 2 * CARD_PADDING)
  const width = lerp(compactWidth, layout.column.width, historyProgress)

  const historyViewTop = background.y - historyProgress * motion.scrollY
  const titleTop = historyViewTop + lerp(CARD_PADDING, layout.contentTop, historyProgress)
  const topBelowTitle = titleTop + titleToCardDistance(layout, historyProgress)

  // The edge of the previous chapter's card is visible above this card, and moves with it.
  const previousCardTop = movingCardTop(topBelowTitle, layout, motion, background)
  const previousCardEdge = layout.hasPreviousCard ? lerp(PREVIOUS_CARD_EDGE, 0, historyProgress) : 0
  const cardTop = previousCardTop + previousCardEdge

  // The header stays below the title and fades out, while the steps move into the chapter view.
  const header = cardHeader(motion, left + padding, topBelowTitle + previousCardEdge + CARD_PADDING)
  const headerGap = lerp(16, 24, historyProgress)
  const stepsTop = cardTop + padding + (header.height + headerGap) * cardProgress
  const stepsBottom = stepsTop + chainHeight(historyProgress, layout.stepCount)

  const footerGap = layout.hasFooter ? lerp(0, 24, historyProgress) : 0
  const footerHeight = layout.hasFooter ? LINE.labelS * ramp(historyProgress, 0.5, 1) : 0
  const cardBottom = stepsBottom + (footerGap + footerHeight) * cardProgress + padding
  const textOpacity = 1 - ramp(chapterProgress, 0, FADE_OUT_END)

  return {
    titleTop,
    /** Top of the area from which the chapter view grows. */
    sourceTop: topBelowTitle,
    box: { x: left, y: cardTop, width, height: cardBottom - cardTop },
    radius: lerp(24, radius.medium, historyProgress) * cardProgress,
    /** The background of the chapter view replaces the card at once. */
    opacity: ownChapterProgress > 0 ? 0 : 1,
    shadowOpacity: cardProgress * (motion.isChapterOpening ? 1 - ramp(ownChapterProgress, 0, 0.5) : 1),
    previousCard: {
      top: previousCardTop,
      opacity: layout.hasPreviousCard ? 0.4 * (1 - ramp(historyProgress, 0, 0.3)) : 0,
    },
    icon: header.icon,
    header: header.texts,
    steps: { x: left + padding, y: stepsTop, width: width - 2 * padding },
    footer: {
      center: left + width / 2,
      y: stepsBottom + footerGap * (1 - chapterProgress),
      opacity: ramp(historyProgress, 0.7, 1) * textOpacity,
    },
    /** The texts fade out whenever a chapter view opens, even if the card stays in place. */
    textOpacity,
  }
}
