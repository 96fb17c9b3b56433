import { lerp, ramp } from '@/design/progress'
import { resolveFontSize } from '@/design/type'
import type { HistoryCard, ShellBackground } from './historyCard'
import { CARD_PADDING, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'

export const EXPANDED_TITLE_SCALE = resolveFontSize(24) / resolveFontSize(14)

/** Position of the History view's title. In the compact card, it is the small label. */
export function historyTitle(
  { screen, titleWidth }: ShellLayout,
  { historyProgress, chapterProgress }: ShellMotion,
  background: ShellBackground,
  { titleTop }: HistoryCard,
) {
  'worklet'
  const expandedX = (screen.width - titleWidth * EXPANDED_TITLE_SCALE) / 2
  return {
    x: background.x + lerp(CARD_PADDING, expandedX, historyProgress),
    y: titleTop,
    scale: lerp(1, EXPANDED_TITLE_SCALE, historyProgress),
    opacity: 1 - ramp(chapterProgress, 0, 0.3),
  }
}
