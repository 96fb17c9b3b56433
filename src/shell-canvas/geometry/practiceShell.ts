import { lerp, ramp } from '@/design/motion/progress'
import { grid, radius, spacing } from '@/design/tokens'
import { BUTTON_SIZE, LINE, type ShellLayout } from './layout'
import { NO_RECT, type ShellMotion } from './motion'

const TOP_PADDING = spacing[8]
const SUBTITLE_GAP = spacing[8]

export type PracticeShell = ReturnType<typeof practiceShell>

/** Positions on the practice card, which grows into a blue window with a header. */
export function practiceShell(layout: ShellLayout, { practiceProgress, historyProgress, compactShift }: ShellMotion) {
  'worklet'
  const card = layout.practiceRect ?? NO_RECT
  const y = lerp(card.y + compactShift, 0, practiceProgress)
  const headerTop = y + layout.safeTop + TOP_PADDING
  const subtitleTop = headerTop + BUTTON_SIZE + SUBTITLE_GAP
  return {
    box: {
      x: lerp(card.x, 0, practiceProgress),
      y,
      width: lerp(card.width, layout.screen.width, practiceProgress),
      height: lerp(card.height, layout.screen.height, practiceProgress),
    },
    radius: lerp(radius.medium, 0, practiceProgress),
    shadowOpacity: 1 - ramp(practiceProgress, 0, 0.2),
    /** The whole card fades out when the History view opens. */
    opacity: 1 - ramp(historyProgress, 0, 0.3),
    /** The content of the card stays in place and fades out. */
    card: { ...card, y: card.y + compactShift },
    cardOpacity: 1 - ramp(practiceProgress, 0, 0.25),
    headerOpacity: ramp(practiceProgress, 0.5, 0.95),
    closeButton: { x: layout.screen.width - grid.margin - BUTTON_SIZE, y: headerTop },
    titleTop: headerTop + (BUTTON_SIZE - LINE.headingM) / 2,
    subtitleTop,
    subtitleDot: { x: layout.screen.width / 2, y: subtitleTop + LINE.labelM / 2 },
    /** Opacity of everything behind the practice. */
    behindOpacity: 1 - ramp(practiceProgress, 0.15, 0.55),
  }
}
