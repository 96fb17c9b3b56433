/*
 * Turns the plan's active chapter into the steps, fill and details to draw. Without a plan, the
 * chain is empty, `fill` is undefined and `NO_CHAPTER` supplies the details.
 */
import type { Plan } from '@/core/records/plan'
import { mapActiveChapter } from '@/shell-canvas/chapters'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'
import { filledSteps } from '../chains'

const NO_CHAPTER: ChapterDetail = { title: '', description: '', icon: 'success', vocabCount: 0, phraseCount: 0 }

/** The active chapter in the form that the plan page needs. */
export function planContent(plan: Plan | null) {
  const chapter = plan && mapActiveChapter(plan.active_chapter, 0)
  const chain = chapter?.steps ?? []
  // `||` also turns an empty draft title into undefined. The fixed icon replaces any that the
  // mapped chapter has.
  return {
    chain,
    fill: filledSteps(chain, ['active']),
    nextChapter: plan?.active_chapter.draft_chapters[0] || undefined,
    detail: chapter ? { ...chapter, icon: NO_CHAPTER.icon } : NO_CHAPTER,
  }
}
