/*
 * Follows one word through a failed save, a successful save and a removal, checking the state
 * shown right after each press and again once the server has answered.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useVocabSaveStatus } from './useVocabSaveStatus'

startSandbox()

const word = { text: 'El pan', type: 'word', translation: 'bread', romanization: null, tags: null } as const

it('stops showing a word as saved when saving it has failed', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  useAuth.setState({ user: { id: await signInLearner() } as never })
  const { result } = renderHook(() => useVocabSaveStatus(word, 'Spanish', 'word_info_sheet'))
  const press = () => act(() => result.current.toggleSave())
  const stored = () => useUserVocabStore.getState().vocab.map(({ text }) => text)

  // Must be set up before the press, since it applies to the next matching request.
  await failNext('/user_vocab', { status: 500 })
  press()
  // Checked without waiting: the word shows as saved before the server answers, and the failure
  // then reverts it.
  expect(result.current.saved).toBe(true)
  await waitFor(() => expect(result.current.saved).toBe(false))

  press()
  await waitFor(() => expect(stored()).toEqual(['El pan']))
  expect(result.current.saved).toBe(true)

  // Presses are ignored while a change is unconfirmed, so this one counts only after the save has
  // been answered.
  press()
  expect(result.current.saved).toBe(false)
  await waitFor(() => expect(stored()).toEqual([]))
})
