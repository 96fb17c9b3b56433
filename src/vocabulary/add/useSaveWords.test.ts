/*
 * Checks what `useSaveWords` does with the sheet and the draft after a save, for own words. Each
 * case fills the real stores, replaces `addVocab` with a mock that resolves to `isSaved`, saves
 * once, and then looks at the mock, `close` and the words left in the draft.
 */
import { act, renderHook } from '@testing-library/react'
import { useStore } from 'zustand'
import { useAuth } from '@/core/account/useAuth'
import type { User } from '@/core/records/user'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { createWordDraft } from '../stream/wordDraft'
import { useSaveWords } from './useSaveWords'

it.each([
  { case: 'closes the sheet when the words are saved', isSaved: true, hasMore: false, closings: 1, unsaved: ['pan'] },
  { case: 'keeps the sheet open if saving fails', isSaved: false, hasMore: false, closings: 0, unsaved: ['pan'] },
  { case: 'keeps the sheet open for an untranslated word', isSaved: true, hasMore: true, closings: 0, unsaved: ['té'] },
])('$case', async ({ isSaved, hasMore, closings, unsaved }) => {
  useAuth.setState({ user: { id: 'ana' } as User })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
  const addVocab = jest.fn(async () => isSaved)
  useUserVocabStore.setState({ addVocab })
  const close = jest.fn()
  const draft = createWordDraft()
  const pan = { _tempId: '1', text: 'pan', vocab: { text: 'pan' } as InsertVocabItem }
  draft.setState({ customWords: hasMore ? [{ _tempId: '2', text: 'té' }, pan] : [pan] })
  // Reading the rows through `useStore` renders the hook again when saving changes the draft.
  const { result } = renderHook(() => useSaveWords('add_custom', useStore(draft).customWords, draft, close))
  await act(() => result.current.save())
  expect(addVocab).toHaveBeenCalledWith([pan.vocab], 'Spanish', 'ana')
  expect(close).toHaveBeenCalledTimes(closings)
  // In the closing case "pan" is still in the draft, because the hook closes the sheet without
  // removing saved words. It removes them only when "té" has to stay.
  expect(draft.getState().customWords.map(({ text }) => text)).toEqual(unsaved)
})
