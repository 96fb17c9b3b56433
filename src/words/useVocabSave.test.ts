import { act, renderHook, waitFor } from '@testing-library/react'
import { useAuth } from '@/core/account/useAuth'
import { getUserVocab } from '@/core/api/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useVocabSave } from './useVocabSave'

startSandbox()

const word = (text: string) =>
  ({ text, type: 'word', translation: `${text} in English`, romanization: null, tags: null }) as const

it('saves a word once, even after several presses, and removes it again', async () => {
  const id = await signInLearner('new')
  useAuth.setState({ user: { id } as never })
  const { result } = renderHook(() => useVocabSave('Spanish', 'objective_results'))
  const stored = () => useUserVocabStore.getState().vocab.map(({ text }) => text)

  act(() => {
    result.current.toggle(word('Hola'))
    result.current.toggle(word('hola!'))
    result.current.saveAll([word('hola'), word('café'), word('Café')])
  })
  // The word counts as saved only after the server has responded.
  expect(result.current.isSaved(word('hola'))).toBe(false)
  await waitFor(() => expect(stored()).toHaveLength(2))
  expect(result.current.isSaved(word('HOLA!'))).toBe(true)
  expect(await getUserVocab('Spanish')).toContainEqual(expect.objectContaining(word('Hola')))

  await act(async () => {})
  act(() => void result.current.toggle(word('hola')))
  await waitFor(() => expect(stored()).toEqual(['café']))
})

it('restores a word that was removed by mistake, with all its details', async () => {
  const id = await signInLearner('new')
  useAuth.setState({ user: { id } as never })
  const { loadVocab, addVocab } = useUserVocabStore.getState()
  await loadVocab('Spanish')
  await addVocab([{ ...word('el pan'), usage_context: 'Quiero pan.', mastered: true }], 'Spanish', id)
  const [saved] = useUserVocabStore.getState().vocab
  const { id: oldId, ...details } = saved!

  // A flash card passes the stored word, the results of a talk a new one.
  for (const shown of [saved!, word('El pan')]) {
    const { result } = renderHook(() => useVocabSave('Spanish', 'flashcard'))
    await act(() => result.current.toggle(shown))
    expect(await getUserVocab('Spanish')).toEqual([])
    await act(() => result.current.toggle(shown))
    expect(await getUserVocab('Spanish')).toMatchObject([details])
  }
  expect(useUserVocabStore.getState().vocab).not.toMatchObject([{ id: oldId }])
})
