/*
 * Checks which chapter `summaryContent` picks and which texts and numbers it falls back to when
 * the plan, the chapter's details or the results are missing.
 */
import type { ObjectiveResults, Plan } from '@/core/records/plan'
import { summaryContent } from './summaryContent'

/**
 * Returns the last part of a key, so `new.objective.title` becomes "title" and the tests can
 * recognise a general text without real translations.
 */
const t = (key: string) => key.replace(/.*\./, '')
const word = (text: string) => ({ text, type: 'word', translation: null, romanization: null, tags: null }) as const

/**
 * The score and the duration test the formatting: 82.6 is rounded to "83%", and 125 seconds become
 * "02:05".
 */
const results: ObjectiveResults = {
  emoji: '☕️',
  title: 'Order a coffee',
  score: 82.6,
  feedback: null,
  vocab: [word('café')],
  duration: 125,
}
const chapter = { id: 0, title: 'At the café', objectives: [{ id: 0, title: 'Order a coffee' }] }
const active = { id: 7, title: 'On the road', objectives: [], draft_chapters: [] }
const plan = { completed_chapters: [chapter], active_chapter: active, historical_chapters: [], insights: null } as Plan
/**
 * Without completed chapters, an unknown chapter id has to lead to the active chapter.
 */
const firstPlan: Plan = { ...plan, completed_chapters: [] }

it.each([
  // The id of a new learner's first chapter is 0.
  { plan, chapterId: 0, complete: true, title: 'At the café' },
  { plan, chapterId: 7, complete: false, title: 'On the road' },
  { plan, chapterId: undefined, complete: false, title: 'At the café' },
  { plan: firstPlan, chapterId: undefined, complete: false, title: 'On the road' },
  { plan: null, chapterId: 0, complete: false, title: 'Order a coffee' },
])('shows "$title" for chapter $chapterId, completed: $complete', ({ plan, chapterId, complete, title }) => {
  const { chapterComplete, card } = summaryContent({ plan, chapterId, results }, t)
  expect({ chapterComplete, title: card.title }).toEqual({ chapterComplete: complete, title })
})

// Chapter 7 is the active one and has no objectives, so the checklist falls through to the words.
it('uses the results for the card if the chapter has no description and no words', () => {
  const { card, checklist, stats } = summaryContent({ plan, chapterId: 7, results }, t)
  expect(card).toMatchObject({ description: 'description', vocabCount: 1, phraseCount: 0 })
  expect(checklist).toEqual(['café'])
  expect(stats.map(({ value }) => value)).toEqual(['1', '83%', '02:05'])
})

// A missing plan leaves no chapter either, so the checklist reaches its last fallback, the three
// general lines.
it('uses general texts without results', () => {
  const { objectiveTitle, checklist, stats } = summaryContent({ plan: null, chapterId: 0, results: undefined }, t)
  expect(objectiveTitle).toBe('title')
  expect(checklist).toHaveLength(3)
  expect(stats.map(({ value }) => value)).toEqual(['--', '--', '--:--'])
})
