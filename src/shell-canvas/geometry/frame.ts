import { chainRows } from './chain'
import { chapterView } from './chapterView'
import { historyCard } from './historyCard'
import { historyChrome } from './historyChrome'
import { goalsWidget, historyStack } from './historyStack'
import type { ShellLayout } from './layout'
import type { ShellMotion } from './motion'
import { practiceShell } from './practiceShell'
import { type Span, seenBeside } from './seen'

export type ShellFrame = ReturnType<typeof shellFrame>

/** Where everything stands: painted by the canvas, and followed by the texts above it. All of it in the window. */
export function shellFrame(layout: ShellLayout, motion: ShellMotion) {
  'worklet'
  const card = historyCard(layout, motion)
  const chapter = chapterView(layout, motion, card)
  return {
    screen: layout.screen,
    motion,
    card,
    chrome: historyChrome(layout, motion, card),
    steps: chainRows(motion.history, card.steps, layout.stepCount),
    stack: historyStack(motion, card),
    goals: goalsWidget(motion, card),
    chapter,
    /** Only there while a past chapter opens out of its row. */
    pastSteps: motion.fromRow ? chainRows(motion.history, chapter.steps, layout.detailStepCount) : [],
    practice: practiceShell(layout, motion),
  }
}

/** How much of a text on the card can be seen: it comes along into its own chapter, another's grows over it. */
export function seenOnCard({ motion, chapter }: Pick<ShellFrame, 'motion' | 'chapter'>, text: Span) {
  'worklet'
  return motion.fromRow ? seenBeside(chapter.box, text) : 1
}
