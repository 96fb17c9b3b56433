/*
 * Runs two requests in a row through `useSuggestion`, with the API call mocked.
 */
import { act, renderHook } from '@testing-library/react'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { useSuggestion } from './useSuggestion'

jest.mock('@/core/api/conversations', () => ({ fetchResponseSuggestion: jest.fn() }))

it('keeps the suggestion if another one cannot be loaded', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  // The mocked results are used up in order: the first request gets the text, the second the
  // error.
  jest.mocked(fetchResponseSuggestion).mockResolvedValueOnce('Sí, gracias').mockRejectedValueOnce(new Error('offline'))
  const { result } = renderHook(useSuggestion)
  // `act` awaits the request, so its state updates are applied before `result.current` is read
  // again.
  await act(() => result.current.request({ randomize: false }))
  await act(() => result.current.request({ randomize: true }))
  expect(result.current.current?.text).toBe('Sí, gracias')
})
