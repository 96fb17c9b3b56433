import type { Plan } from '@/core/records/plan'
import { mapActiveChapter, mapHistoricalChapter } from '@/shell-canvas/chapters'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'

const NO_CHAPTER: ChapterDetail = { title: '', description: '', icon: 'food', vocabCount: 0, phraseCount: 0 }

/** The plan in the form that the plan page and the progress page need. `selectedId`: the past chapter that is open. */
export function progressContent(plan: Plan | null, selectedId?: string) {
  const past = pastChapters(plan)
  const active = plan && mapActiveChapter(plan.active_chapter, plan.historical_chapters.length)
  const selectedChapter = past.find(({ id }) => id === selectedId)
  return {
    past,
    active: active ?? NO_CHAPTER,
    chain: active?.steps ?? [],
    nextChapter: plan?.active_chapter.draft_chapters[0] || undefined,
    detail: selectedChapter ?? active ?? NO_CHAPTER,
    selectedChain: selectedChapter?.steps,
    /** Only completed chapters have a card that the learner can view and share. */
    badgeChapter: selectedChapter?.status === 'completed' ? selectedChapter : undefined,
  }
}

/** Newest first. */
const pastChapters = (plan: Plan | null) =>
  (plan?.historical_chapters ?? []).map(mapHistoricalChapter).sort((a, b) => Number(b.id) - Number(a.id))
