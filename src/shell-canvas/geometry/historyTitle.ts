import { lerp, ramp } from '@/design/motion/progress'
import { resolveFontSize } from '@/design/type'
import type { HistoryCard, ShellBackground } from './historyCard'
import { CARD_PADDING, type ShellLayout } from './layout'
import type { ShellMotion } from './motion'

export const EXPANDED_TITLE_SCALE = resolveFontSize(24) / resolveFontSize(14)

/** Position of the History view's title, which is centred. In the compact card, it is the small label on the left. */
export function historyTitle(
  { screen }: ShellLayout,
  { historyProgress, chapterProgress }: ShellMotion,
  background: ShellBackground,
  { titleTop }: HistoryCard,
) {
  'worklet'
  return {
    x: background.x + lerp(CARD_PADDING, screen.width / 2, historyProgress),
    anchor: historyProgress / 2,
    y: titleTop,
    scale: lerp(1, EXPANDED_TITLE_SCALE, historyProgress),
    opacity: 1 - ramp(chapterProgress, 0, 0.3),
  }
}
