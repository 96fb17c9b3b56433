import { act, renderHook, waitFor } from '@testing-library/react'
import { getLearnerId, useAuth } from '@/core/account/useAuth'
import { getUserVocab } from '@/core/api/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { failNext, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useVocabSave } from './useVocabSave'

startSandbox()

beforeEach(async () => {
  useAuth.setState({ user: { id: await signInLearner() } as never })
  useUserVocabStore.getState().reset()
  await useUserVocabStore.getState().loadVocab('Spanish')
})

const word = (text: string) =>
  ({ text, type: 'word', translation: `${text} in English`, romanization: null, tags: null }) as const

const waitForServer = () => waitFor(() => expect(useUserVocabStore.getState().writes.size).toBe(0))

it('saves a word once, even after several presses, and removes it again', async () => {
  const { result } = renderHook(() => useVocabSave('Spanish', 'objective_results'))

  act(() => {
    result.current.toggle(word('Hola'))
    result.current.toggle(word('hola!'))
    result.current.saveAll([word('hola'), word('café'), word('Café')])
  })
  expect(result.current.isSaved(word('HOLA!'))).toBe(true)
  await waitForServer()
  expect(result.current.isSaved(word('HOLA!'))).toBe(true)
  const saved = await getUserVocab('Spanish')
  expect(saved).toHaveLength(2)
  expect(saved).toContainEqual(expect.objectContaining(word('Hola')))

  act(() => result.current.toggle(word('hola')))
  await waitForServer()
  expect(await getUserVocab('Spanish')).toMatchObject([word('café')])
})

it('restores a removed word with all its details, even on another screen and before the server has removed it', async () => {
  const { addVocab, updateVocab } = useUserVocabStore.getState()
  await addVocab([{ ...word('el pan'), usage_context: 'Quiero pan.' }], 'Spanish', getLearnerId()!)
  await updateVocab([useUserVocabStore.getState().vocab[0]!.id], { mastered: true })
  const [saved] = useUserVocabStore.getState().vocab
  const { id: oldId, ...details } = saved!
  const openScreen = () => renderHook(() => useVocabSave('Spanish', 'flashcard')).result

  // A flash card passes the stored word, the results of a talk a new one.
  for (const shown of [saved!, word('El pan')]) {
    await failNext('/user_vocab', { delay: 300 })
    const [firstScreen, secondScreen] = [openScreen(), openScreen()]
    act(() => firstScreen.current.toggle(shown))
    expect(secondScreen.current.isSaved(shown)).toBe(false)
    act(() => secondScreen.current.saveAll([shown]))
    expect(firstScreen.current.isSaved(shown)).toBe(true)
    await waitForServer()
    expect(await getUserVocab('Spanish')).toMatchObject([details])
  }
  expect(useUserVocabStore.getState().vocab).not.toMatchObject([{ id: oldId }])
})

it('saves a removed word with its new details if the learner types it again', async () => {
  const { addVocab, updateVocab, removeWord } = useUserVocabStore.getState()
  await addVocab([{ ...word('el pan'), usage_context: 'Quiero pan.' }], 'Spanish', getLearnerId()!)
  await updateVocab([useUserVocabStore.getState().vocab[0]!.id], { mastered: true })
  await removeWord(word('el pan'))
  await addVocab([word('el pan')], 'Spanish', getLearnerId()!)
  expect(await getUserVocab('Spanish')).toMatchObject([{ usage_context: null, mastered: false }])
})

it('removes a word that is still being saved', async () => {
  const { result } = renderHook(() => useVocabSave('Spanish', 'objective_results'))
  await failNext('/user_vocab', { delay: 300 })
  act(() => result.current.toggle(word('el pan')))
  act(() => result.current.toggle(word('el pan')))
  expect(result.current.isSaved(word('el pan'))).toBe(false)
  await waitForServer()
  expect(await getUserVocab('Spanish')).toEqual([])
})
