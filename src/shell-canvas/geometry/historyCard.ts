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
const EXPANDED_DROP = 20
/** Visible height of the previous chapter's card. */
const GHOST_PEEK = 17
/** Distance that the introduction pushes the steps down per unit of progress, at least. */
const INTRO_GROWTH = 600

/** The blue background. It grows from the compact card to the whole window, and does not scroll. */
function historyShell(layout: ShellLayout, { history, compactShift }: ShellMotion) {
  'worklet'
  const { compactRect, screen } = layout
  return {
    x: lerp(compactRect.x, 0, history),
    y: lerp(compactRect.y + compactShift, 0, history),
    width: lerp(compactRect.width, screen.width, history),
    height: lerp(compactRect.height, screen.height, history),
    radius: lerp(radius.medium, 0, history),
  }
}

export type HistoryCard = ReturnType<typeof historyCard>

/**
 * Positions on the active chapter's card. When its chapter view opens, the card dissolves until only the steps are
 * left.
 */
export function historyCard(layout: ShellLayout, motion: ShellMotion) {
  'worklet'
  const { history, melting, scrollY, chapterScroll } = motion
  const solid = 1 - melting
  const shell = historyShell(layout, motion)

  const titleTop = lerp(CARD_PADDING, layout.contentTop, history)
  const restTop = titleTop + LINE.labelM + TITLE_GAP + history * (EXPANDED_DROP - layout.cardTopOffset)
  const introHeight = Math.min(melting * Math.max(INTRO_GROWTH, layout.introHeight), layout.introHeight)
  const meltedTop = layout.introHeight > 0 ? melting * (layout.introTop + INTRO_GAP) + introHeight : 0
  const scrolled = history * (solid * scrollY + melting * chapterScroll)
  const peek = layout.hasGhost ? lerp(GHOST_PEEK, 0, history) : 0
  const ghostTop = shell.y + restTop * solid + meltedTop - scrolled

  const textOpacity = 1 - ramp(motion.chapter, 0, 0.85)
  const padding = CARD_PADDING * solid
  const iconSize = lerp(36, 48, history)
  const titleScale = lerp(COMPACT_TITLE_SCALE, 1, history)
  const textHeight = LINE.labelS + HEADER_LINE_GAP + LINE.headingL * titleScale
  const headerHeight = Math.max(iconSize, textHeight)
  // The header stays where it is in the History view while it fades out.
  const headerTop = shell.y + restTop - history * scrollY + peek + CARD_PADDING

  const x = shell.x + lerp(CARD_PADDING, layout.column.x, history)
  const y = ghostTop + peek
  const width = lerp(Math.max(0, layout.compactRect.width - 2 * CARD_PADDING), layout.column.width, history)
  const stepsTop = y + padding + (headerHeight + lerp(16, 24, history)) * solid
  const stepsBottom = stepsTop + chainHeight(history, layout.stepCount)
  const footerGap = layout.hasFooter ? lerp(0, 24, history) : 0
  const footerHeight = layout.hasFooter ? LINE.labelS * ramp(history, 0.5, 1) : 0
  const bottom = stepsBottom + padding + (footerGap + footerHeight) * solid

  return {
    shell,
    scrolled,
    titleTop: shell.y + titleTop - history * scrollY,
    box: { x, y, width, height: bottom - y },
    radius: lerp(24, radius.medium, history) * solid,
    /** The background of the chapter view replaces the card at once. */
    opacity: melting > 0 ? 0 : 1,
    shadowOpacity: solid * (motion.chapterOpens ? 1 - ramp(melting, 0, 0.5) : 1),
    ghost: { top: ghostTop, opacity: layout.hasGhost ? 0.4 * (1 - ramp(history, 0, 0.3)) : 0 },
    icon: {
      x: x + padding,
      y: headerTop + (headerHeight - iconSize) / 2,
      size: iconSize,
      radius: lerp(12, 16, history),
      opacity: 1 - ramp(melting, 0, 0.85),
    },
    header: {
      x: x + padding + iconSize + lerp(16, 12, history),
      y: headerTop + (headerHeight - textHeight) / 2,
      titleY: headerTop + (headerHeight + textHeight) / 2 - LINE.headingL * titleScale,
      titleScale,
    },
    steps: { x: x + padding, y: stepsTop, width: width - 2 * padding },
    footer: {
      center: x + width / 2,
      y: stepsBottom + footerGap * (1 - motion.chapter),
      opacity: ramp(history, 0.7, 1) * textOpacity,
    },
    /** The texts fade out whenever a chapter view opens, even if the card stays in place. */
    textOpacity,
    /** Top of the area from which the chapter view grows. */
    sourceTop: shell.y + restTop - history * scrollY,
  }
}
