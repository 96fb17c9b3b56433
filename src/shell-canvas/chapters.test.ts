/*
 * Checks how chapters and objectives become view models, and how far a chain counts as filled. The
 * cases concentrate on the edges: missing fields, unknown statuses and chains without a completed
 * or a current step.
 */
import { filledSteps, mapCompletedChapter, objectivesToChainSteps } from './chapters'

const objective = (status: string, conversations?: { id: number }[]) => ({
  id: 7,
  title: 'Order a coffee',
  emoji: '☕',
  status,
  conversations,
})
const chapter = { id: 1, title: 'At the café', objectives: [], draft_chapters: [] }

it('chooses the icon of a chapter by its position', () => {
  // There are six icons, so index 7 wraps around to 7 % 6 = 1, which is "food" again.
  expect([0, 1, 7].map((index) => mapCompletedChapter(chapter, index).icon)).toEqual(['travel', 'food', 'food'])
})

it('uses defaults for missing fields of a chapter, but keeps an empty description', () => {
  expect(mapCompletedChapter(chapter, 0)).toMatchObject({ description: 'At the café', vocabCount: 0, phraseCount: 0 })
  expect(mapCompletedChapter({ ...chapter, description: '' }, 0).description).toBe('')
})

it('treats an unknown status as inactive, and an empty list of conversations as known', () => {
  // Statuses are case-sensitive, so "Active" becomes inactive.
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

// In the first case the current step has index 2, so `end` is 2 and `start` is 1. Without a
// current step, `end` is the last completed one. A single step keeps `start` at 0 instead of -1.
it.each([
  [['completed', 'completed', 'active', 'inactive'], { start: 1, end: 2 }],
  [['completed', 'stopped', 'inactive'], { start: 0, end: 1 }],
  [['completed', 'completed', 'completed'], { start: 1, end: 2 }],
  [['completed'], { start: 0, end: 0 }],
  [['active', 'inactive'], undefined],
] as const)('returns the filled part of a chain with %j', (statuses, range) => {
  expect(filledSteps([...statuses])).toEqual(range)
})
