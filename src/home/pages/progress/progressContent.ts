import type { Plan } from '@/core/records/plan'
import { type ChainStep, mapActiveChapter, mapHistoricalChapter } from '@/shell-canvas/chapters'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'
import { filledSteps } from '../chains'

const NO_CHAPTER: ChapterDetail = { title: '', description: '', icon: 'food', vocabCount: 0, phraseCount: 0 }

/** The plan in the form that the progress page needs. `selectedId`: the past chapter that is open. */
export function progressContent(plan: Plan | null, selectedId: string | undefined) {
  const past = pastChapters(plan)
  const active = plan && mapActiveChapter(plan.active_chapter, plan.historical_chapters.length)
  const chain = active?.steps ?? []
  const selectedChapter = past.find(({ id }) => id === selectedId)
  const selectedChain = selectedChapter?.steps
  return {
    past,
    active: active ?? NO_CHAPTER,
    chain,
    fill: fillToCurrentStep(chain),
    nextChapter: plan?.active_chapter.draft_chapters[0] || undefined,
    detail: selectedChapter ?? active ?? NO_CHAPTER,
    selectedChain,
    selectedFill: selectedChain && fillToCurrentStep(selectedChain),
    /** Only completed chapters have a card that the learner can view and share. */
    badgeChapter: selectedChapter?.status === 'completed' ? selectedChapter : undefined,
  }
}

/** Newest first. */
const pastChapters = (plan: Plan | null) =>
  (plan?.historical_chapters ?? []).map(mapHistoricalChapter).sort((a, b) => Number(b.id) - Number(a.id))

/** The chain is filled up to the current step, which is "stopped" in a chapter that the learner has stopped. */
const fillToCurrentStep = (steps: ChainStep[]) => filledSteps(steps, ['active', 'stopped'])
