/*
 * Draws a complete frame of the shell. `drawShell` paints the history view, then the chapter view
 * over it, and finally the practice. The frame says where things are and how far each animation
 * is, while the content says what to draw. The card's icon and steps can belong to either view,
 * depending on whether a past chapter is open, so changes to one view usually concern the other.
 */
import type { SkColor, SkPicture } from '@shopify/react-native-skia'
import { lerp } from '@/design/motion/progress'
import type { StepStatus } from '../chapters'
import type { ShellFrame } from '../geometry/frame'
import { drawChain } from './chain'
import { drawChapterShell, drawIntro } from './chapter'
import { cream, darkCream, mix } from './colors'
import { drawCard, drawCardIcon, drawGoals, drawPastChapters, drawPreviousCard, type PastChapterRow } from './history'
import { fillBox, type Pen, withClip, withOpacity, withRoundedClip } from './pen'
import { drawPractice } from './practice'

/**
 * The chain is coloured up to `start` in the compact card and up to `end` in the open history.
 * Without `fill`, colours follow the statuses.
 */
type Steps = { statuses: StepStatus[]; fill?: { start: number; end: number } }

/** What the canvas draws. `ShellFrame` contains the positions. */
export type ShellContent = {
  shellColor: SkColor
  icon: SkPicture
  steps: Steps
  pastChapters: PastChapterRow[]
  pastChapterSteps: Steps
  intro?: SkPicture
  /**
   * Also decides whether the goals widget is drawn at all.
   */
  goalsIcon?: SkPicture
  hasChapterShadow: boolean
  hasPractice: boolean
  hasPracticeSubtitle: boolean
}

function drawSteps(
  pen: Pen,
  frame: ShellFrame,
  rows: ShellFrame['steps'],
  { statuses, fill }: Steps,
  chapterProgress: number,
) {
  'worklet'
  const { historyProgress } = frame.motion
  // With a fill from 1 to 2, a progress of 0.5 gives 1.5, so the line between these steps is half
  // coloured.
  const reachedStep = fill && lerp(fill.start, fill.end, historyProgress)
  drawChain(pen, {
    rows,
    statuses,
    reachedStep,
    historyProgress,
    cardColor: mix(cream, darkCream, chapterProgress),
  })
}

const drawCardSteps = (pen: Pen, frame: ShellFrame, content: ShellContent) => {
  'worklet'
  drawSteps(pen, frame, frame.steps, content.steps, frame.motion.ownChapterProgress)
}

function drawHistoryView(pen: Pen, frame: ShellFrame, content: ShellContent) {
  'worklet'
  const { motion, background, card, goals } = frame
  fillBox(pen, background, background.radius, content.shellColor)
  drawPreviousCard(pen, card)
  drawCard(pen, card)
  // The view of a past chapter covers the card, so draw the card's icon and steps here. The view of the active
  // chapter contains them, so `drawChapterView` draws them.
  if (motion.isPastChapterOpen) {
    drawCardIcon(pen, card, content.icon)
    drawCardSteps(pen, frame, content)
  }
  drawPastChapters(pen, frame, content.pastChapters)
  if (content.goalsIcon) drawGoals(pen, goals, content.goalsIcon)
}

function drawChapterView(pen: Pen, frame: ShellFrame, content: ShellContent) {
  'worklet'
  const { motion, card, chapter } = frame
  drawChapterShell(pen, chapter, motion.chapterProgress, content.hasChapterShadow)
  // The chapter's background has just covered the list, so the row that was opened is drawn again
  // on top of it.
  if (motion.isPastChapterOpen) drawPastChapters(pen, frame, content.pastChapters, motion.sourceIndex)
  else drawCardIcon(pen, card, content.icon)
  // Keeps the steps and the introduction inside the chapter's box while its size changes.
  withClip(pen, chapter.box, () => {
    if (!motion.isPastChapterOpen) drawCardSteps(pen, frame, content)
    withOpacity(pen, chapter.stepsOpacity, chapter.box, () =>
      drawSteps(pen, frame, frame.pastChapterSteps, content.pastChapterSteps, motion.chapterProgress),
    )
    if (content.intro) drawIntro(pen, chapter, content.intro)
  })
}

export function drawShell(pen: Pen, frame: ShellFrame, content: ShellContent) {
  'worklet'
  const { motion, background, practice } = frame
  withOpacity(pen, practice.behindOpacity, background, () =>
    withRoundedClip(pen, background, background.radius, () => {
      // At 1 the history view is skipped, so whatever should remain visible must be drawn by
      // `drawChapterView`.
      if (motion.chapterProgress < 1) drawHistoryView(pen, frame, content)
      // Needed even while no chapter is open, because it draws the icon and steps of the card.
      drawChapterView(pen, frame, content)
    }),
  )
  // Outside the group above, so the practice is neither clipped to the background nor faded with
  // what lies behind it.
  if (content.hasPractice) drawPractice(pen, practice, content.hasPracticeSubtitle)
}
