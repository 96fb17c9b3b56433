import { lerp, ramp } from '@/design/progress'
import { resolveFontSize } from '@/design/type'
import type { HistoryCard, ShellBackground } from './historyCard'
import { BUTTON_SIZE, BUTTON_SLIDE, CARD_PADDING, LINE, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'

export const EXPANDED_TITLE_SCALE = resolveFontSize(24) / resolveFontSize(14)
/** Distance by which the buttons extend beyond the column. */
export const OUTDENT = 8

/** Positions of the title and its buttons. In the compact card, the title is the small label. */
export function historyChrome(
  layout: ShellLayout,
  { historyProgress, chapterProgress }: ShellMotion,
  background: ShellBackground,
  { titleTop }: HistoryCard,
) {
  'worklet'
  const { column, screen, titleWidth } = layout
  const scale = lerp(1, EXPANDED_TITLE_SCALE, historyProgress)
  const slide = lerp(BUTTON_SLIDE, 0, historyProgress)
  const opacity = 1 - ramp(chapterProgress, 0, 0.3)
  return {
    title: {
      x: background.x + lerp(CARD_PADDING, (screen.width - titleWidth * EXPANDED_TITLE_SCALE) / 2, historyProgress),
      y: titleTop,
      scale,
      opacity,
    },
    buttons: {
      y: titleTop + (LINE.labelM * scale - BUTTON_SIZE) / 2,
      left: background.x + column.x - OUTDENT - slide,
      right: background.x + column.x + column.width - BUTTON_SIZE + OUTDENT + slide,
      opacity: ramp(historyProgress, 0, 0.3) * opacity,
    },
  }
}
