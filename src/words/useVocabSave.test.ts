/*
 * Runs `useVocabSave` with the real store against the sandbox, and compares what the hook shows
 * with what the server has stored.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { getUserVocab } from '@/core/api/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useVocabSave } from './useVocabSave'

startSandbox()

// The store outlives a single test, so it is emptied and loaded again for the newly signed-in
// learner.
beforeEach(async () => {
  useAuth.setState({ user: { id: await signInLearner() } as never })
  useUserVocabStore.getState().reset()
  await useUserVocabStore.getState().loadVocab('Spanish')
})

const word = (text: string) =>
  ({ text, type: 'word', translation: `${text} in English`, romanization: null, tags: null }) as const

const waitForServer = () => waitFor(() => expect(useUserVocabStore.getState().unconfirmed.size).toBe(0))

it('saves a word once, even after several presses, and removes it again', async () => {
  const { result } = renderHook(() => useVocabSave('Spanish', 'objective_results'))

  // No render happens between these calls, so all three see the hook's state from before the first
  // press. Its own checks can't stop the repeats here.
  act(() => {
    result.current.toggle(word('Hola'))
    result.current.toggle(word('hola!'))
    result.current.saveAll([word('hola'), word('Café'), word('café')])
  })
  expect(result.current.isSaved(word('HOLA!'))).toBe(true)
  await waitForServer()
  expect(result.current.isSaved(word('HOLA!'))).toBe(true)
  const saved = await getUserVocab('Spanish')
  // Five words went in, but case and punctuation don't count, which leaves two.
  expect(saved).toHaveLength(2)
  expect(saved).toContainEqual(expect.objectContaining(word('Hola')))

  // Separate `act` calls let the hook render in between, so the second press sees the change made
  // by the first.
  act(() => result.current.toggle(word('hola')))
  act(() => result.current.toggle(word('hola'))) // a second press must not save it again
  await waitForServer()
  // Of 'Café' and 'café', saved in one call, the later spelling remains.
  expect(await getUserVocab('Spanish')).toMatchObject([word('café')])
})
