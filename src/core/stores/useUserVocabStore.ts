import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import { createReader, type ServerData } from '../createReader'
import { type InsertVocabItem, InsertVocabItemSchema, type VocabItem } from '../records/vocabulary'
import { captureError, captureWarning } from '../report'
import { getVocabKey, normalizeText } from '../words'
import { showError } from './showError'
import { getUserActiveLanguage, onLanguageChange } from './useUserLanguagesStore'

export const SMART_PRACTICE_SIZE_BY_MODE = {
  [VOCAB_PRACTICE_TYPES.PRACTICE]: 5,
  [VOCAB_PRACTICE_TYPES.REVIEW]: 10,
} as const

export const SMART_PRACTICE_POOL_SIZE = SMART_PRACTICE_SIZE_BY_MODE[VOCAB_PRACTICE_TYPES.REVIEW]

/** A word that was saved before keeps its `mastered`. */
type WordToSave = InsertVocabItem & { mastered?: boolean }

type UserVocabState = ServerData & {
  /** The saved words of the active language, newest first. */
  vocab: VocabItem[]
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words chosen for a smart practice. A practice or review uses the first ones. */
  smartPracticePool: VocabItem[]
  loadVocab: (language: string) => Promise<void>
  /** Returns whether all words are saved now. Shows an error if not. */
  addVocab: (items: WordToSave[], language: string, userId: string) => Promise<boolean>
  updateVocab: (ids: number[], changes: Pick<VocabItem, 'mastered'>) => Promise<void>
  deleteVocab: (ids: number[]) => Promise<void>
  setPracticeVocab: (items: VocabItem[]) => void
  clearPracticeVocab: () => void
  startSmartPractice: (pool: VocabItem[], type: VocabPracticeType) => void
  applySmartPracticeMode: (type: VocabPracticeType) => void
  clearSmartPractice: () => void
  reset: () => void
}

/** For how long the list counts as up to date, in ms. Later, another device or tab may have saved words. */
const FRESH_MS = 10_000

export const useUserVocabStore = create<UserVocabState>()((set, get, store) => {
  let readAt = 0
  const { read, change, reset } = createReader(store, {
    load: getUserVocab,
    toState: (vocab) => {
      readAt = Date.now()
      return { vocab }
    },
    failure: '[loadVocab] Failed to load vocab',
  })
  /** The latest write of each word. */
  const latestWrites = new Map<string, Promise<unknown>>()

  /**
   * Runs `write` after the earlier writes of the same words, because it compares them with the list. Other words don't
   * wait: without a response, a write can take a minute.
   */
  function writeInTurn<Result>(words: { text: string }[], write: () => Promise<Result>) {
    const keys = words.map(({ text }) => normalizeText(text, getUserActiveLanguage()?.language))
    const written = Promise.allSettled(keys.map((key) => latestWrites.get(key))).then(write)
    for (const key of keys) latestWrites.set(key, written)
    return written
  }

  const findWords = (ids: number[]) => get().vocab.filter(({ id }) => ids.includes(id))

  /** Shows an error and reads the words again, because perhaps only the response was lost. */
  function handleFailure() {
    showError('error.vocab.save')
    const language = getUserActiveLanguage()?.language
    if (language) void read(language)
  }

  async function getSavedWords(language: string) {
    if (!isShownLanguage(language)) return getUserVocab(language)
    if (get().isKnown && Date.now() - readAt < FRESH_MS) return get().vocab
    const saved = await read(language)
    if (!saved) throw new Error('The saved words are unknown')
    return saved
  }

  return {
    isKnown: false,
    vocab: [],
    practiceVocab: [],
    smartPracticePool: [],
    loadVocab: async (language) => void (await read(language)),
    addVocab: (items, language, userId) =>
      writeInTurn(items, async () => {
        if (isShownLanguage(language) && findNewWords(items, get().vocab, language).length === 0) return true
        try {
          const missing = findNewWords(items, await getSavedWords(language), language)
          if (missing.length === 0) return true
          const newRows = missing.map((item) => ({
            ...InsertVocabItemSchema.parse(item), // removes the id of a deleted word, because the database sets a new one
            mastered: item.mastered ?? false,
            user_id: userId,
            language,
          }))
          const rows = await change(addUserVocabWithSelect(newRows))
          if (isSignedIn(userId) && isShownLanguage(language)) set(({ vocab }) => ({ vocab: [...rows, ...vocab] }))
          return true
        } catch (error) {
          readAt = 0 // read the list again before the next attempt, so that no word is saved twice
          captureError('[addVocab] Failed to add vocab', error)
          handleFailure()
          return false
        }
      }),
    updateVocab: (ids, changes) =>
      writeInTurn(findWords(ids), async () => {
        const masteredOf = (id: number) => get().vocab.find((item) => item.id === id)?.mastered
        const changedIds = ids.filter((id) => masteredOf(id) !== changes.mastered)
        if (changedIds.length === 0) return
        try {
          await change(updateUserVocab(changedIds, changes))
          set(({ vocab }) => ({ vocab: vocab.map((item) => (ids.includes(item.id) ? { ...item, ...changes } : item)) }))
        } catch (error) {
          captureWarning('[updateVocab] Failed to update vocab', error)
          handleFailure()
        }
      }),
    deleteVocab: (ids) =>
      writeInTurn(findWords(ids), async () => {
        try {
          await change(removeUserVocab(ids))
          set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
        } catch (error) {
          captureWarning('[deleteVocab] Failed to delete vocab', error)
          handleFailure()
        }
      }),
    setPracticeVocab: (practiceVocab) => set({ practiceVocab }),
    clearPracticeVocab: () => set({ practiceVocab: [] }),
    startSmartPractice: (pool, type) => set({ smartPracticePool: pool, practiceVocab: firstWordsFor(type, pool) }),
    applySmartPracticeMode: (type) => {
      const { smartPracticePool } = get()
      if (smartPracticePool.length > 0) set({ practiceVocab: firstWordsFor(type, smartPracticePool) })
    },
    clearSmartPractice: () => set({ smartPracticePool: [] }),
    reset,
  }
})

/** Returns the items that are not in `saved`. Of several items with the same word, returns only the first one. */
function findNewWords(items: WordToSave[], saved: VocabItem[], language: string) {
  const knownKeys = new Set(saved.map(({ text }) => getVocabKey(text, language)))
  return items.filter(({ text }) => {
    const key = getVocabKey(text, language)
    const isNew = !knownKeys.has(key)
    knownKeys.add(key)
    return isNew
  })
}

// Don't show the words of one language as those of another.
onLanguageChange((language) => {
  const { reset, loadVocab } = useUserVocabStore.getState()
  reset()
  void loadVocab(language)
})

const isShownLanguage = (language: string) => (getUserActiveLanguage()?.language ?? language) === language

function firstWordsFor(type: VocabPracticeType, pool: VocabItem[]) {
  return pool.slice(0, SMART_PRACTICE_SIZE_BY_MODE[type])
}
