import { act, renderHook, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { wait } from '@/core/waiting'
import { useVocabSaveStatus } from './useVocabSaveStatus'

startSandbox()

const DOUBLE_TAP_MS = 400

const word = { text: 'El pan', type: 'word', translation: 'bread', romanization: null, tags: null } as const

it('stops showing a word as saved when saving it has failed, and ignores a second press', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  useAuth.setState({ user: { id: await signInLearner() } as never })
  const { result } = renderHook(() => useVocabSaveStatus(word, 'Spanish', 'word_info_sheet'))
  const press = () => void result.current.toggleSave()
  const stored = () => useUserVocabStore.getState().vocab.map(({ text }) => text)

  await failNext('/user_vocab', { status: 500 })
  act(press)
  expect(result.current.saved).toBe(true)
  await waitFor(() => expect(result.current.saved).toBe(false))

  act(press)
  act(press) // a second press must neither save the word twice nor remove it
  await waitFor(() => expect(stored()).toEqual(['El pan']))
  expect(result.current.saved).toBe(true)

  await act(() => wait(DOUBLE_TAP_MS))
  act(press)
  expect(result.current.saved).toBe(false)
  await waitFor(() => expect(stored()).toEqual([]))
})
