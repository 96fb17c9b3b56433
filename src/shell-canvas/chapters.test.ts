import { buildChaptersFromPlan, getChapterProgress, mapCompletedChapter, objectivesToChainSteps } from './chapters'

const objective = (status: string, conversations?: { id: number }[]) => ({
  id: 7,
  title: 'Order a coffee',
  emoji: '☕',
  status,
  conversations,
})
const chapter = { id: 1, title: 'At the café', objectives: [], draft_chapters: [] }
const past = (status: 'completed' | 'stopped') => ({ ...chapter, status })

it('lists past chapters before the active one, with icons by position', () => {
  const chapters = buildChaptersFromPlan([past('completed'), past('stopped')], chapter)
  expect(chapters.map(({ icon, status }) => [icon, status])).toEqual([
    ['travel', 'completed'],
    ['food', 'stopped'],
    ['building', 'in-progress'],
  ])
  expect(mapCompletedChapter(chapter, 7).icon).toBe('food')
})

it('uses defaults for missing fields of a chapter, but keeps an empty description', () => {
  expect(mapCompletedChapter(chapter, 0)).toMatchObject({ description: 'At the café', vocabCount: 0, phraseCount: 0 })
  expect(mapCompletedChapter({ ...chapter, description: '' }, 0).description).toBe('')
})

it('treats an unknown status as inactive, and an empty list of conversations as known', () => {
  const steps = objectivesToChainSteps([
    objective('active', []),
    objective('Active'),
    objective('stopped', [{ id: 3 }]),
  ])
  expect(steps.map((step) => [step.status, step.conversationIds])).toEqual([
    ['active', []],
    ['inactive', undefined],
    ['stopped', [3]],
  ])
})

it('counts completed steps, with a total of at least 1', () => {
  expect(getChapterProgress([])).toEqual({ totalSteps: 1, currentStep: 0 })
  expect(getChapterProgress([objective('completed'), objective('active')])).toEqual({ totalSteps: 2, currentStep: 1 })
})
