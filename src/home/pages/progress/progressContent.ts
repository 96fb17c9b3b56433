import type { Plan } from '@/core/records/plan'
import type { Translate } from '@/core/texts/useLocalization'
import { buildChaptersFromPlan, type ChainStep, type ChapterViewModel, mapActiveChapter } from '@/shell-canvas/chapters'
import type { ChapterDetail, PastChapter } from '@/shell-canvas/ShellMorphCanvasProps'
import { filledSteps, objectiveChain } from '../chains'

const NO_CHAPTER: ChapterDetail = { title: '', description: '', icon: 'food', vocabCount: 0, phraseCount: 0 }

/** The plan in the form that the progress page needs. `selectedId`: the past chapter that is open. */
export function progressContent(plan: Plan | null, selectedId: string | undefined, t: Translate) {
  const past = pastChapters(plan)
  const active = plan && mapActiveChapter(plan.active_chapter, plan.historical_chapters.length)
  const type = t('new.objective.title')
  const chain = objectiveChain(plan?.active_chapter.objectives ?? [], type)
  const selectedChapter = past.find(({ id }) => id === selectedId)
  const selectedChain = selectedChapter && toChainSteps(selectedChapter, type)
  return {
    past,
    pastRows: past.map((chapter) => toPastChapter(chapter, t)),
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
  buildChaptersFromPlan(plan?.historical_chapters ?? []).sort((a, b) => Number(b.id) - Number(a.id))

/** The chain is filled up to the current step, which is "stopped" in a chapter that the learner has stopped. */
const fillToCurrentStep = (steps: ChainStep[]) => filledSteps(steps, ['active', 'stopped'])

const toChainSteps = ({ steps }: ChapterViewModel, type: string): ChainStep[] =>
  steps.map(({ id, ...step }) => ({ ...step, type, objectiveId: Number(id) }))

function toPastChapter({ id, title, icon, status }: ChapterViewModel, t: Translate): PastChapter {
  const stopped = status === 'stopped'
  return {
    id,
    title,
    icon,
    status: stopped ? 'stopped' : 'completed',
    statusLabel: t(stopped ? 'new.history.chapterStatus.stopped' : 'new.history.chapterStatus.completed'),
  }
}
