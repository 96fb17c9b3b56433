import { act, renderHook } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import type { User } from '@/core/records/user'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useSaveWords } from './useSaveWords'

it.each([
  { case: 'closes the sheet when the words are saved', leaves: false, closings: 1 },
  { case: 'keeps the sheet open if the learner has gone back while saving', leaves: true, closings: 0 },
])('$case', async ({ leaves, closings }) => {
  const answer = Promise.withResolvers<boolean>()
  useAuth.setState({ user: { id: 'ana' } as User })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
  useUserVocabStore.setState({ addVocab: () => answer.promise })
  const onSaved = jest.fn()
  const view = renderHook(() => useSaveWords('add_custom', onSaved))
  act(() => void view.result.current.saveWords([]))
  if (leaves) view.unmount()
  await act(async () => answer.resolve(true))
  expect(onSaved).toHaveBeenCalledTimes(closings)
})
