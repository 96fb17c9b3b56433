import { act, renderHook, waitFor } from '@testing-library/react'
import { settings } from '@/core/settings'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { control, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useCustomWords } from './useCustomWords'
import { useGeneratedWords } from './useGeneratedWords'
import { createWordDraft } from './wordDraft'

startSandbox()

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'error').mockImplementation()
  await signInLearner()
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
})

it('translates the words that the learner has typed, even if the connection is lost in between', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useCustomWords(draft))
  const translations = () => result.current.entries.map(({ vocab }) => vocab?.translation)
  act(() => result.current.submitText('pan'))
  await waitFor(() => expect(translations()).toEqual(['bread']))

  act(() => result.current.submitText('quezo'))
  act(() => result.current.removeEntry(result.current.entries[0]?.id ?? '')) // before the server has confirmed the word
  act(() => result.current.submitText('queso'))
  await act(() => control('/sockets', { code: 4000 }))
  await waitFor(() => expect(translations()).toEqual(['cheese', 'bread']))

  // The app gives up while the server cannot be reached. The next word makes it connect again.
  const { apiHost } = settings
  Object.assign(settings, { apiHost: 'http://localhost:1' })
  act(() => result.current.submitText('leche'))
  await act(() => control('/sockets', { code: 4000 }))
  await waitFor(() => expect(console.error).toHaveBeenCalled())
  Object.assign(settings, { apiHost })
  act(() => result.current.submitText('agua'))
  await waitFor(() => expect(translations()).toEqual(['water', 'milk', 'cheese', 'bread']))
  unmount()
})

it('keeps words apart if the server confirms them in another order and ignores one', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useCustomWords(draft))
  const words = () => result.current.entries.map(({ text, vocab }) => [text, vocab?.translation])
  act(() => result.current.submitText('agua'))
  await waitFor(() => expect(words()).toEqual([['agua', 'water']]))

  for (const text of ['?', 'mantequilla', 'pan']) act(() => result.current.submitText(text))
  act(() => result.current.removeEntry(result.current.entries[1]?.id ?? ''))
  await waitFor(() => expect(words()[0]).toEqual(['pan', 'bread']))
  expect(words()).toEqual([
    ['pan', 'bread'],
    ['?', undefined],
    ['agua', 'water'],
  ])
  unmount()
})

it('lists each generated word once, although the server starts again after a reconnect', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useGeneratedWords('food', draft))
  await waitFor(() => expect(result.current.words.length).toBeGreaterThan(5))
  await act(() => control('/sockets', { code: 4000 }))
  await waitFor(() => expect(result.current.isGenerating).toBe(false))
  const texts = result.current.words.map(({ vocab }) => vocab.text)
  expect(texts).toHaveLength(20)
  expect(new Set(texts).size).toBe(20)
  unmount()
})
