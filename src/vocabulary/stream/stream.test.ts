/*
 * Runs the hooks for custom and generated words against the sandbox and cuts their connection
 * midway, to check that words are neither lost nor listed twice. Each test has its own draft and
 * unmounts its hook at the end.
 */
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
  // `useWordStream` reads the active language once, when it connects, so it must be set before a
  // hook renders.
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
})

it('translates the words that the learner has typed, even if the connection is lost in between', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useCustomWords(draft))
  const words = () => result.current.words.map(({ text, vocab }) => [text, vocab?.translation])
  act(() => result.current.submitText('pan')) // before the connection is open
  await waitFor(() => expect(words()).toEqual([['pan', 'bread']]))

  act(() => result.current.submitText('queso'))
  // The missing translation shows that "queso" is confirmed but unfinished, so the connection
  // breaks between the server's two messages for it.
  await waitFor(() => expect(words()[0]).toEqual(['queso', undefined]))
  await act(() => control('/sockets', { code: 4000 }))
  act(() => result.current.submitText('leche'))
  act(() => result.current.submitText('Pan.')) // repeats the first word
  // A repeated word is listed at first: `hasWord` compares translated entries, so the duplicate is
  // only noticed when its own translation arrives.
  await waitFor(() => expect(words()).toContainEqual(['Pan.', undefined]))
  await waitFor(() => expect(words().every(([, translation]) => translation)).toBe(true))
  // Sorted because words that are sent again get a new place in the list when the server confirms
  // them.
  expect(
    words()
      .map(([text]) => text)
      .sort(),
  ).toEqual(['leche', 'pan', 'queso'])
  unmount()
})

it('sends a word that the learner types after the app has stopped trying to reconnect', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useCustomWords(draft))
  act(() => result.current.submitText('pan'))
  await waitFor(() => expect(result.current.words).toHaveLength(1))

  const { apiHost } = settings
  // With this host the attempts to reconnect fail. It is restored only after the error is logged,
  // so the next word has to open a new connection.
  Object.assign(settings, { apiHost: 'http://localhost:1' })
  await act(() => control('/sockets', { code: 4000 }))
  await waitFor(() => expect(console.error).toHaveBeenCalled())
  Object.assign(settings, { apiHost })
  act(() => result.current.submitText('agua'))
  await waitFor(() => expect(result.current.words.map(({ text }) => text)).toContain('agua'))
  unmount()
})

it('lists each generated word once, although the server starts again after a reconnect', async () => {
  const draft = createWordDraft()
  const { result, unmount } = renderHook(() => useGeneratedWords('food', draft))
  // Some words must have arrived before the break, so that the restarted stream repeats words
  // already in the list.
  await waitFor(() => expect(result.current.words.length).toBeGreaterThan(5))
  await act(() => control('/sockets', { code: 4000 }))
  await waitFor(() => expect(result.current.isGenerating).toBe(false))
  const texts = result.current.words.map(({ vocab }) => vocab.text)
  expect(texts).toHaveLength(20)
  expect(new Set(texts).size).toBe(20)
  unmount()
})
