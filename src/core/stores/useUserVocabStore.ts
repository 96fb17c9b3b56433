import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import { createReader, type ScreenData } from '../createReader'
import { type InsertVocabItem, InsertVocabItemSchema, type VocabItem } from '../records/vocabulary'
import { captureError, captureWarning } from '../report'
import { getVocabKey } from '../words'
import { showError } from './showError'
import { getUserActiveLanguage, onLanguageChange } from './useUserLanguagesStore'

export const SMART_PRACTICE_SIZE_BY_MODE = {
  [VOCAB_PRACTICE_TYPES.PRACTICE]: 5,
  [VOCAB_PRACTICE_TYPES.REVIEW]: 10,
} as const

export const SMART_PRACTICE_POOL_SIZE = SMART_PRACTICE_SIZE_BY_MODE[VOCAB_PRACTICE_TYPES.REVIEW]

type UserVocabState = ScreenData & {
  /** The saved words of the active language, newest first. */
  vocab: VocabItem[]
  /** The words that are being saved (true) or deleted (false), by `getWordKey`. Their bookmarks change at once. */
  unconfirmed: ReadonlyMap<string, boolean>
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words chosen for a smart practice. A practice or review uses the first ones. */
  smartPracticePool: VocabItem[]
  loadVocab: (language: string) => Promise<unknown>
  /** Saves the words that are not saved yet. Returns false and shows an error if that has failed. */
  addVocab: (items: InsertVocabItem[], language: string, userId: string) => Promise<boolean>
  updateVocab: (ids: number[], changes: Pick<VocabItem, 'mastered'>) => Promise<unknown>
  deleteVocab: (ids: number[]) => Promise<unknown>
  setPracticeVocab: (items: VocabItem[]) => void
  clearPracticeVocab: () => void
  startSmartPractice: (pool: VocabItem[], type: VocabPracticeType) => void
  applySmartPracticeMode: (type: VocabPracticeType) => void
  clearSmartPractice: () => void
  reset: () => void
}

export const useUserVocabStore = create<UserVocabState>()((set, get, store) => {
  const { read, tryAgain, trackChange, reset } = createReader(store, {
    load: getUserVocab,
    toState: (vocab) => ({ vocab }),
    failure: '[loadVocab] Failed to load vocab',
  })

  /**
   * Shows the bookmarks of `words` as `isSaved` until `request` has ended. Returns whether it has succeeded. If not,
   * shows an error and the words that the server has.
   */
  async function confirmChange(
    words: { text: string }[],
    isSaved: boolean,
    request: Promise<void>,
    reportFailure: (error: unknown) => void,
  ) {
    const keys = words.map(getWordKey)
    const learner = getLearnerId()
    set(({ unconfirmed }) => ({
      unconfirmed: new Map([...unconfirmed, ...keys.map((key) => [key, isSaved] as const)]),
    }))
    try {
      await trackChange(request)
      return true
    } catch (error) {
      reportFailure(error)
      if (isSignedIn(learner)) {
        showError('error.vocab.save')
        tryAgain()
      }
      return false
    } finally {
      set(({ unconfirmed }) => ({ unconfirmed: new Map([...unconfirmed].filter(([key]) => !keys.includes(key))) }))
    }
  }

  return {
    isLoaded: false,
    vocab: [],
    unconfirmed: new Map(),
    practiceVocab: [],
    smartPracticePool: [],
    tryAgain,
    loadVocab: read,
    addVocab: async (items, language, userId) => {
      const isSaved = findSaved(get())
      const newItems = items.filter((item) => !isSaved(item))
      const newWords = [...new Map(newItems.map((item) => [getWordKey(item), item])).values()] // without repeats
      if (newWords.length === 0) return true
      async function add() {
        const rows = await addUserVocabWithSelect(
          // `parse` removes the id of a word that was saved before.
          newWords.map((word) => ({ ...InsertVocabItemSchema.parse(word), user_id: userId, language })),
        )
        const isListShown = isSignedIn(userId) && language === (getUserActiveLanguage()?.language ?? language)
        if (isListShown) set(({ vocab }) => ({ vocab: [...rows, ...vocab] }))
      }
      return confirmChange(newWords, true, add(), (error) => captureError('[addVocab] Failed to add vocab', error))
    },
    updateVocab: (ids, changes) => {
      set(({ vocab }) => ({ vocab: vocab.map((word) => (ids.includes(word.id) ? { ...word, ...changes } : word)) }))
      return confirmChange([], true, updateUserVocab(ids, changes), (error) =>
        captureWarning('[updateVocab] Failed to update vocab', error),
      )
    },
    deleteVocab: (ids) => {
      async function remove() {
        await removeUserVocab(ids)
        set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
      }
      const words = get().vocab.filter(({ id }) => ids.includes(id))
      return confirmChange(words, false, remove(), (error) =>
        captureWarning('[deleteVocab] Failed to delete vocab', error),
      )
    },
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

/** Two words with the same key count as the same word. */
export const getWordKey = ({ text }: { text: string }) => getVocabKey(text, getUserActiveLanguage()?.language ?? '')

/** Returns a function that returns whether a word is saved, or is being saved. */
export function findSaved({ vocab, unconfirmed }: Pick<UserVocabState, 'vocab' | 'unconfirmed'>) {
  const savedKeys = new Set(vocab.map(getWordKey))
  return (word: { text: string }) => unconfirmed.get(getWordKey(word)) ?? savedKeys.has(getWordKey(word))
}

// Don't show the words of one language as those of another.
onLanguageChange((language) => {
  const { reset, loadVocab } = useUserVocabStore.getState()
  reset()
  void loadVocab(language)
})

function firstWordsFor(type: VocabPracticeType, pool: VocabItem[]) {
  return pool.slice(0, SMART_PRACTICE_SIZE_BY_MODE[type])
}
