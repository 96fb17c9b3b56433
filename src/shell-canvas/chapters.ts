import type { ActiveChapter, CompletedChapter, HistoricalChapter, Objective } from '@/core/records/plan'

export type StepStatus = 'completed' | 'active' | 'stopped' | 'inactive'

/** An objective, as one step in the chain of its chapter. */
export type ChainStep = {
  status: StepStatus
  title: string
  objectiveId: number
  /** Missing if the plan does not list the objective's conversations. */
  conversationIds?: number[]
}

/** A chapter as the home's pages show it. */
export type ChapterViewModel = {
  id: string
  icon: ChapterIcon
  title: string
  description: string
  status: 'completed' | 'stopped' | 'in-progress'
  vocabCount: number
  phraseCount: number
  steps: ChainStep[]
}

const CHAPTER_ICONS = ['travel', 'food', 'building', 'success', 'checklist', 'voiceMic'] as const
export type ChapterIcon = (typeof CHAPTER_ICONS)[number]

export function mapCompletedChapter(chapter: CompletedChapter, index: number): ChapterViewModel {
  const objectives = chapter.objectives.map((objective) => ({ ...objective, status: 'completed' }))
  return { ...describe(chapter, index), status: 'completed', steps: objectivesToChainSteps(objectives) }
}

export function mapHistoricalChapter(chapter: HistoricalChapter, index: number): ChapterViewModel {
  return { ...describe(chapter, index), status: chapter.status, steps: objectivesToChainSteps(chapter.objectives) }
}

export function mapActiveChapter(chapter: ActiveChapter, index: number): ChapterViewModel {
  return { ...describe(chapter, index), status: 'in-progress', steps: objectivesToChainSteps(chapter.objectives) }
}

export function objectivesToChainSteps(
  objectives: Pick<Objective, 'id' | 'title' | 'status' | 'conversations'>[],
): ChainStep[] {
  return objectives.map(({ id, title, status, conversations }) => ({
    status: toStepStatus(status),
    title,
    objectiveId: id,
    conversationIds: conversations?.map((conversation) => conversation.id),
  }))
}

/**
 * Returns the index of the step up to which the chain is filled, in the compact card (`start`) and in the open one
 * (`end`). Undefined if no step is complete.
 */
export function filledSteps(statuses: StepStatus[]) {
  const completedCount = statuses.filter((status) => status === 'completed').length
  if (completedCount === 0) return undefined
  // The current step of a chapter is "stopped" if the learner has stopped the chapter.
  const currentIndex = statuses.findIndex((status) => status === 'active' || status === 'stopped')
  const end = currentIndex < 0 ? completedCount - 1 : currentIndex
  return { start: Math.max(0, end - 1), end }
}

function describe(chapter: Omit<CompletedChapter, 'objectives'>, index: number) {
  return {
    id: String(chapter.id),
    icon: CHAPTER_ICONS[index % CHAPTER_ICONS.length] ?? CHAPTER_ICONS[0],
    title: chapter.title,
    description: chapter.description ?? chapter.title,
    vocabCount: chapter.vocab_count ?? 0,
    phraseCount: chapter.phrase_count ?? 0,
  }
}

const toStepStatus = (status: string): StepStatus =>
  status === 'completed' || status === 'active' || status === 'stopped' ? status : 'inactive'
