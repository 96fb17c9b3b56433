/*
 * Checks which words from the vocabulary store a smart practice selects, and that it refuses to
 * start without words.
 */
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { beginSmartPracticeSession } from './startPractice'

it('practises mastered words only if there are no others', () => {
  const practised = (...vocab: object[]) => {
    useUserVocabStore.setState({ vocab: vocab as never })
    // Gives false if the practice doesn't start, otherwise the ids of the chosen words.
    return beginSmartPracticeSession('home') && useUserVocabStore.getState().practiceVocab.map(({ id }) => id)
  }
  expect(practised({ id: 1, mastered: true }, { id: 2, mastered: false })).toEqual([2])
  expect(practised({ id: 1, mastered: true })).toEqual([1])
  expect(practised()).toBe(false)
})
