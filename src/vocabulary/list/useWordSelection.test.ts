/*
 * Checks the limit of `useWordSelection`, and that a full selection has room again when the list
 * of words shrinks.
 */
import { act, renderHook } from '@testing-library/react'
import type { VocabItem } from '@/core/records/vocabulary'
import { useWordSelection } from './useWordSelection'

it('selects at most ten words, and deselects a word that has left the list', () => {
  const words = Array.from({ length: 12 }, (_, id) => ({ id }) as VocabItem)
  const { result, rerender } = renderHook(useWordSelection, { initialProps: words })
  act(() => result.current.begin(0))
  act(() => {
    // With word 0 already selected, ids 1 to 9 fill the selection, and the toggles of 10 and 11
    // change nothing.
    for (const { id } of words.slice(1)) result.current.toggle(id)
  })
  expect(result.current).toMatchObject({ ids: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9], isFull: true })

  rerender(words.slice(1)) // another device has deleted the first word
  expect(result.current).toMatchObject({ ids: [1, 2, 3, 4, 5, 6, 7, 8, 9], isFull: false })
  // The hook's state still holds id 0 here. This toggle drops it before counting, so nine words
  // remain and 11 fits.
  act(() => result.current.toggle(11))
  expect(result.current).toMatchObject({ ids: [1, 2, 3, 4, 5, 6, 7, 8, 9, 11], isFull: true })
})
