/*
 * Checks that `useSegments` and `useSegmentsBatch` fill and read the same cache, by recording the
 * requests that reach the sandbox. The steps build on each other: each one relies on what the
 * earlier ones have cached.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { signInLearner, startSandbox, watchRequests } from '@/core/testing/sandbox'
import { useSegments, useSegmentsBatch } from './useSegments'

startSandbox()

it('requests the words of each text once, alone or in a batch', async () => {
  await signInLearner()
  const requests = watchRequests()
  const alone = renderHook(() => useSegments('Hola, **amigo**.', 'Spanish'))
  await waitFor(() => expect(alone.result.current?.flat().join('')).toBe('Hola, amigo.'))

  // Four texts give two keys: the spaces around the third are ignored and the empty one is
  // dropped.
  const texts = ['Hola, amigo.', 'Un café.', ' Un café. ', '']
  const batch = renderHook(() => useSegmentsBatch([...texts], 'Spanish'))
  await waitFor(() => expect([...(batch.result.current?.keys() ?? [])]).toEqual(['Hola, amigo.', 'Un café.']))
  const again = renderHook(() => useSegments('Un café.', 'Spanish'))
  // There is no `waitFor` here, because the batch has already cached this text under its own key.
  expect(again.result.current?.flat().join('')).toBe('Un café.')

  // While the words of a new text load, those of the earlier texts can still be tapped.
  texts.push('La cuenta.')
  batch.rerender()
  expect(batch.result.current?.size).toBe(2)
  await waitFor(() => expect(batch.result.current?.size).toBe(3))

  // The first batch request is for 'Un café.' alone and the second for 'La cuenta.' alone. A fully
  // cached batch would send nothing.
  expect(requests.map(({ call }) => call)).toEqual([
    'POST /api/segment',
    'POST /api/segment/batch',
    'POST /api/segment/batch',
  ])
})
