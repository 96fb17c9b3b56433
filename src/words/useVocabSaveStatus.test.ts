import { act, renderHook, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { notePress } from '@/platform/pressTime'
import { useVocabSaveStatus } from './useVocabSaveStatus'

startSandbox()

const word = { text: 'El pan', type: 'word', translation: 'bread', romanization: null, tags: null } as const

it('stops showing a word as saved when saving it has failed, and ignores a double tap', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  useAuth.setState({ user: { id: await signInLearner() } as never })
  const { result } = renderHook(() => useVocabSaveStatus(word, 'Spanish', 'word_info_sheet'))
  const pressAt = (timeStamp: number) =>
    act(() => {
      notePress(timeStamp)
      result.current.toggleSave()
    })
  const stored = () => useUserVocabStore.getState().vocab.map(({ text }) => text)

  await failNext('/user_vocab', { status: 500 })
  pressAt(0)
  expect(result.current.saved).toBe(true)
  await waitFor(() => expect(result.current.saved).toBe(false))

  pressAt(1000)
  pressAt(1200) // the second tap of a double tap must neither save the word twice nor remove it
  await waitFor(() => expect(stored()).toEqual(['El pan']))
  expect(result.current.saved).toBe(true)

  pressAt(2000)
  expect(result.current.saved).toBe(false)
  await waitFor(() => expect(stored()).toEqual([]))
})
