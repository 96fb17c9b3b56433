import type { ActiveChapter, CompletedChapter, HistoricalChapter, Objective } from '@/core/records/plan'

export type StepStatus = 'completed' | 'active' | 'stopped' | 'inactive'

type ChapterStep = {
  id: string
  type: 'Objective'
  title: string
  status: StepStatus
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
  steps: ChapterStep[]
}

/** One step in the chain of objectives. */
export type ChainStep = {
  status: StepStatus
  /** Label above the title. Pages replace it by a translation. */
  type: string
  title: string
  objectiveId: number
  conversationIds?: number[]
}

const CHAPTER_ICONS = ['travel', 'food', 'building', 'success', 'checklist', 'voiceMic'] as const
export type ChapterIcon = (typeof CHAPTER_ICONS)[number]

export function mapCompletedChapter(chapter: CompletedChapter, index: number): ChapterViewModel {
  const steps = chapter.objectives.map((objective) => toStep({ ...objective, status: 'completed' }))
  return { ...describe(chapter, index), status: 'completed', steps }
}

export function mapHistoricalChapter(chapter: HistoricalChapter, index: number): ChapterViewModel {
  return { ...describe(chapter, index), status: chapter.status, steps: chapter.objectives.map(toStep) }
}

export function mapActiveChapter(chapter: ActiveChapter, index: number): ChapterViewModel {
  return { ...describe(chapter, index), status: 'in-progress', steps: chapter.objectives.map(toStep) }
}

/** Returns the past chapters and the active one, oldest first. */
export function buildChaptersFromPlan(past: HistoricalChapter[], active?: ActiveChapter | null): ChapterViewModel[] {
  const chapters = past.map(mapHistoricalChapter)
  return active ? [...chapters, mapActiveChapter(active, past.length)] : chapters
}

export function objectivesToChainSteps(objectives: Objective[]): ChainStep[] {
  return objectives.map((objective) => ({
    status: toStepStatus(objective.status),
    type: 'Objective',
    title: objective.title,
    objectiveId: objective.id,
    ...conversationIds(objective),
  }))
}

/** `totalSteps` is at least 1, so that callers can divide by it. */
export function getChapterProgress(steps: { status: string }[]) {
  const currentStep = steps.filter(({ status }) => status === 'completed').length
  return { totalSteps: Math.max(1, steps.length), currentStep }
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

type AnyObjective = Pick<Objective, 'id' | 'title' | 'status' | 'conversations'>

function toStep(objective: AnyObjective): ChapterStep {
  return {
    id: String(objective.id),
    type: 'Objective',
    title: objective.title,
    status: toStepStatus(objective.status),
    ...conversationIds(objective),
  }
}

const toStepStatus = (status: string): StepStatus =>
  status === 'completed' || status === 'active' || status === 'stopped' ? status : 'inactive'

const conversationIds = ({ conversations }: Pick<Objective, 'conversations'>) =>
  conversations && { conversationIds: conversations.map(({ id }) => id) }
