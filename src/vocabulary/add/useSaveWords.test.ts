import { act, renderHook } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import type { User } from '@/core/records/user'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { createWordDraft } from '../stream/wordDraft'
import { useSaveWords } from './useSaveWords'
import type { WordRow } from './useUnsavedWords'

const rowOf = (text: string) => ({ vocab: { text } }) as WordRow

it.each<{ case: string; leaves?: boolean; added?: WordRow; closings: number; unsaved: number }>([
  { case: 'closes the sheet when the words are saved', closings: 1, unsaved: 1 },
  { case: 'closes no sheet if the learner has gone back while saving', leaves: true, closings: 0, unsaved: 1 },
  { case: 'keeps the sheet open for a word that was added while saving', added: rowOf('té'), closings: 0, unsaved: 1 },
  { case: 'keeps the sheet open for a word that waits for its translation', added: {}, closings: 0, unsaved: 0 },
])('$case', async ({ leaves, added, closings, unsaved }) => {
  const answer = Promise.withResolvers<boolean>()
  useAuth.setState({ user: { id: 'ana' } as User })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
  useUserVocabStore.setState({ addVocab: () => answer.promise })
  const close = jest.fn()
  const rows = [rowOf('pan')]
  const draft = createWordDraft()
  const view = renderHook((shown) => useSaveWords('add_custom', shown, draft, close), { initialProps: rows })
  act(() => void view.result.current.save())
  expect(view.result.current.disabled).toBe(true)
  if (leaves) view.unmount()
  if (added) view.rerender([...rows, added])
  await act(async () => answer.resolve(true))
  expect(close).toHaveBeenCalledTimes(closings)
  expect(view.result.current.count).toBe(unsaved)
})
