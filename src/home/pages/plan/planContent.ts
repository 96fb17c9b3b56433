import type { Plan } from '@/core/records/plan'
import type { Translate } from '@/core/texts/useLocalization'
import { mapActiveChapter } from '@/shell-canvas/chapters'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'
import { filledSteps, objectiveChain } from '../chains'

const NO_CHAPTER: ChapterDetail = { title: '', description: '', icon: 'success', vocabCount: 0, phraseCount: 0 }

/** The active chapter in the form that the plan page needs. */
export function planContent(plan: Plan | null, t: Translate) {
  const chapter = plan?.active_chapter
  const chain = objectiveChain(chapter?.objectives ?? [], t('new.objective.title'))
  return {
    chain,
    fill: filledSteps(chain, ['active']),
    nextChapter: chapter?.draft_chapters[0] || undefined,
    detail: chapter ? { ...mapActiveChapter(chapter, 0), icon: NO_CHAPTER.icon } : NO_CHAPTER,
  }
}
