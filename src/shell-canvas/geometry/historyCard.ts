import { lerp, ramp } from '@/design/progress'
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
/** Visible height of the previous chapter's card. */
const GHOST_PEEK = 17
/** Minimum distance by which the introduction pushes the steps down, per unit of progress. */
const MIN_INTRO_DISTANCE = 600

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

/** Sizes in the card's header: the icon, with the label and the title on its right. */
function cardHeader(historyProgress: number) {
  'worklet'
  const iconSize = lerp(36, 48, historyProgress)
  const titleScale = lerp(COMPACT_TITLE_SCALE, 1, historyProgress)
  const textHeight = LINE.labelS + HEADER_LINE_GAP + LINE.headingL * titleScale
  return { iconSize, titleScale, textHeight, headerHeight: Math.max(iconSize, textHeight) }
}

export type HistoryCard = ReturnType<typeof historyCard>

/**
 * Positions on the active chapter's card. When its chapter view opens, the card dissolves until only the steps are
 * left.
 */
export function historyCard(layout: ShellLayout, motion: ShellMotion, background: ShellBackground) {
  'worklet'
  const { historyProgress, ownChapterProgress, scrollY, chapterScroll } = motion
  // 1: the complete card. 0: only its steps are visible.
  const cardProgress = 1 - ownChapterProgress

  const titleTop = lerp(CARD_PADDING, layout.contentTop, historyProgress)
  // Top of the card while its chapter view is closed, and top of its steps while that view is open, without the
  // introduction above them.
  const closedTop = titleTop + LINE.labelM + TITLE_GAP + historyProgress * (EXPANDED_TITLE_GAP - layout.cardTopOffset)
  const openTop = layout.introHeight > 0 ? layout.introTop + INTRO_GAP : 0
  const introDistance = Math.min(
    ownChapterProgress * Math.max(MIN_INTRO_DISTANCE, layout.introHeight),
    layout.introHeight,
  )
  const scrolled = historyProgress * (cardProgress * scrollY + ownChapterProgress * chapterScroll)
  const peek = layout.hasGhost ? lerp(GHOST_PEEK, 0, historyProgress) : 0
  const ghostTop = background.y + lerp(closedTop, openTop, ownChapterProgress) + introDistance - scrolled

  const textOpacity = 1 - ramp(motion.chapterProgress, 0, 0.85)
  const padding = CARD_PADDING * cardProgress
  const { iconSize, titleScale, textHeight, headerHeight } = cardHeader(historyProgress)
  // The header stays where it is in the History view while it fades out.
  const headerTop = background.y + closedTop - historyProgress * scrollY + peek + CARD_PADDING

  const x = background.x + lerp(CARD_PADDING, layout.column.x, historyProgress)
  const y = ghostTop + peek
  const width = lerp(Math.max(0, layout.compactRect.width - 2 * CARD_PADDING), layout.column.width, historyProgress)
  const stepsTop = y + padding + (headerHeight + lerp(16, 24, historyProgress)) * cardProgress
  const stepsBottom = stepsTop + chainHeight(historyProgress, layout.stepCount)
  const footerGap = layout.hasFooter ? lerp(0, 24, historyProgress) : 0
  const footerHeight = layout.hasFooter ? LINE.labelS * ramp(historyProgress, 0.5, 1) : 0
  const bottom = stepsBottom + padding + (footerGap + footerHeight) * cardProgress

  return {
    scrolled,
    titleTop: background.y + titleTop - historyProgress * scrollY,
    box: { x, y, width, height: bottom - y },
    radius: lerp(24, radius.medium, historyProgress) * cardProgress,
    /** The background of the chapter view replaces the card at once. */
    opacity: ownChapterProgress > 0 ? 0 : 1,
    shadowOpacity: cardProgress * (motion.isChapterOpening ? 1 - ramp(ownChapterProgress, 0, 0.5) : 1),
    ghost: { top: ghostTop, opacity: layout.hasGhost ? 0.4 * (1 - ramp(historyProgress, 0, 0.3)) : 0 },
    icon: {
      x: x + padding,
      y: headerTop + (headerHeight - iconSize) / 2,
      size: iconSize,
      radius: lerp(12, 16, historyProgress),
      opacity: 1 - ramp(ownChapterProgress, 0, 0.85),
    },
    header: {
      x: x + padding + iconSize + lerp(16, 12, historyProgress),
      y: headerTop + (headerHeight - textHeight) / 2,
      titleY: headerTop + (headerHeight + textHeight) / 2 - LINE.headingL * titleScale,
      titleScale,
    },
    steps: { x: x + padding, y: stepsTop, width: width - 2 * padding },
    footer: {
      center: x + width / 2,
      y: stepsBottom + footerGap * (1 - motion.chapterProgress),
      opacity: ramp(historyProgress, 0.7, 1) * textOpacity,
    },
    /** The texts fade out whenever a chapter view opens, even if the card stays in place. */
    textOpacity,
    /** Top of the area from which the chapter view grows. */
    sourceTop: background.y + closedTop - historyProgress * scrollY,
  }
}
