import { chainRows } from './chain'
import { chapterView } from './chapterView'
import { historyCard, shellBackground } from './historyCard'
import { goalsWidget, historyStack } from './historyStack'
import { historyTitle } from './historyTitle'
import type { ShellLayout } from './layout'
import type { ShellMotion } from './motion'
import { practiceShell } from './practiceShell'

export type ShellFrame = ReturnType<typeof shellFrame>

/**
 * Returns all positions in one frame, relative to the window. The canvas and the texts in front of it follow them.
 */
export function shellFrame(layout: ShellLayout, motion: ShellMotion) {
  'worklet'
  const background = shellBackground(layout, motion)
  const card = historyCard(layout, motion, background)
  const chapter = chapterView(layout, motion, card)
  return {
    screen: layout.screen,
    motion,
    background,
    card,
    title: historyTitle(layout, motion, background, card),
    steps: chainRows(motion.historyProgress, card.steps, layout.stepCount),
    stack: historyStack(motion, card),
    goals: goalsWidget(motion, card),
    chapter,
    /** The steps of a past chapter, while its view is open. */
    pastChapterSteps: motion.isPastChapterOpen
      ? chainRows(motion.historyProgress, chapter.steps, layout.detailStepCount)
      : [],
    practice: practiceShell(layout, motion),
  }
}
