import type { SkColor, SkPicture } from '@shopify/react-native-skia'
import type { StepStatus } from '../chapters'
import type { ShellFrame } from '../geometry/frame'
import { lerp } from '../geometry/progress'
import { drawChain } from './chain'
import { drawChapterShell, drawIntro } from './chapter'
import { cream, darkCream, mix } from './colors'
import { drawCard, drawCardIcon, drawGhost, drawGoals, drawHistoryButtons, drawStack, type StackItem } from './history'
import { faded, fillBox, type Pen, within } from './pen'
import { drawPractice } from './practice'

type Steps = { statuses: StepStatus[]; fill?: { start: number; end: number } }

/** What is drawn, beside where it stands. */
export type ShellContent = {
  shellColor: SkColor
  icon: SkPicture
  steps: Steps
  past: StackItem[]
  pastSteps: Steps
  intro?: SkPicture
  goalsIcon?: SkPicture
  hasChrome: boolean
  hasHistoryEntry: boolean
  hasBadge: boolean
  hasChapterShadow: boolean
  hasPractice: boolean
  hasPracticeSubtitle: boolean
}

function drawSteps(
  pen: Pen,
  frame: ShellFrame,
  rows: ShellFrame['steps'],
  { statuses, fill }: Steps,
  { ground, pulse }: { ground: number; pulse: number },
) {
  'worklet'
  const { history } = frame.motion
  const filledTo = fill && lerp(fill.start, fill.end, history)
  drawChain(pen, { rows, statuses, filledTo, history, pulse, cardColor: mix(cream, darkCream, ground) })
}

/** All that turns into History and into a chapter, from back to front. */
function drawHistory(pen: Pen, frame: ShellFrame, content: ShellContent, pulse: number) {
  'worklet'
  const { motion, card, chapter, stack } = frame
  const { fromRow, melting } = motion
  const drawOwnSteps = () => drawSteps(pen, frame, frame.steps, content.steps, { ground: melting, pulse })

  fillBox(pen, card.shell, card.shell.radius, content.shellColor)
  if (content.hasChrome) drawHistoryButtons(pen, frame.chrome, content.hasHistoryEntry)
  drawGhost(pen, card)
  drawCard(pen, card)
  // A past chapter grows over the card; the card's own chapter grows beneath its icon and steps, which come along.
  if (fromRow) {
    drawCardIcon(pen, card, content.icon)
    drawOwnSteps()
  }
  drawStack(pen, stack, content.past)
  if (content.goalsIcon) drawGoals(pen, frame.goals, content.goalsIcon)
  const { hasBadge, hasChapterShadow: hasShadow } = content
  drawChapterShell(pen, chapter, { progress: motion.chapter, hasShadow, hasBadge })
  if (!fromRow) drawCardIcon(pen, card, content.icon)
  else drawStack(pen, stack, content.past, motion.sourceIndex)
  within(pen, chapter.box, chapter.radius, () => {
    if (!fromRow) return drawOwnSteps()
    faded(pen, chapter.stepsOpacity, () =>
      drawSteps(pen, frame, frame.pastSteps, content.pastSteps, { ground: motion.chapter, pulse }),
    )
  })
  if (content.intro) drawIntro(pen, chapter, content.intro)
}

export function drawShell(pen: Pen, frame: ShellFrame, content: ShellContent, pulse: number) {
  'worklet'
  const { card, practice } = frame
  faded(pen, practice.behindOpacity, () =>
    within(pen, card.shell, card.shell.radius, () => drawHistory(pen, frame, content, pulse)),
  )
  if (content.hasPractice) drawPractice(pen, practice, content.hasPracticeSubtitle)
}
