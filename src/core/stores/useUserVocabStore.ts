import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import { createReader, type ServerData } from '../createReader'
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

/** A change that the server has not confirmed yet. `keys` has the changed words, see `getWordKey`. */
type RunningWrite = { kind: 'add' | 'update' | 'delete'; keys: string[]; request: Promise<unknown> }

type UserVocabState = ServerData & {
  /** The saved words of the active language, newest first, without the changes of `runningWrites`. */
  vocab: VocabItem[]
  /** Oldest first. */
  runningWrites: RunningWrite[]
  /** The words removed with `removeWord`, by key. If they are saved again, they get their old details. */
  removedWords: ReadonlyMap<string, VocabItem>
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words chosen for a smart practice. A practice or review uses the first ones. */
  smartPracticePool: VocabItem[]
  loadVocab: (language: string) => Promise<void>
  /** Returns whether all words are saved now. Shows an error if not. */
  addVocab: (items: InsertVocabItem[], language: string, userId: string) => Promise<boolean>
  updateVocab: (ids: number[], changes: Pick<VocabItem, 'mastered'>) => Promise<unknown>
  deleteVocab: (ids: number[]) => Promise<unknown>
  /** Deletes all rows of a word, even if it is still being saved. */
  removeWord: (word: { text: string }) => Promise<unknown>
  setPracticeVocab: (items: VocabItem[]) => void
  clearPracticeVocab: () => void
  startSmartPractice: (pool: VocabItem[], type: VocabPracticeType) => void
  applySmartPracticeMode: (type: VocabPracticeType) => void
  clearSmartPractice: () => void
  reset: () => void
}

/** For how long the list counts as up to date, in ms. Later, another device or tab may have changed it. */
const FRESH_MS = 10_000

export const useUserVocabStore = create<UserVocabState>()((set, get, store) => {
  /** When the list was read. 0 after a failed write, because perhaps only its response was lost. */
  let readAt = 0
  /** The words that this device has added since the list was read. */
  const addedKeys = new Set<string>()
  const { read, change, reset } = createReader(store, {
    load: getUserVocab,
    toState: (rows) => {
      readAt = Date.now()
      return { vocab: deleteDuplicates(rows) }
    },
    failure: '[loadVocab] Failed to load vocab',
  })

  /** If several devices have added the same word, deletes all rows but the oldest. */
  function deleteDuplicates(rows: VocabItem[]) {
    if (addedKeys.size === 0) return rows
    const oldestRows = findNewWords([...rows].reverse(), [])
    const duplicates = rows.filter((row) => addedKeys.has(getWordKey(row)) && !oldestRows.includes(row))
    addedKeys.clear()
    if (duplicates.length > 0) {
      change(removeUserVocab(idsOf(duplicates))).catch((error) =>
        captureWarning('[loadVocab] Failed to delete duplicates', error),
      )
    }
    return rows.filter((row) => !duplicates.includes(row))
  }

  /**
   * Runs `send` after the earlier writes of the same words, because it compares them with the list. Other words don't
   * wait: without a response, a write can take a minute. Returns whether `send` succeeded. Shows an error if not.
   */
  async function write(kind: RunningWrite['kind'], words: { text: string }[], send: () => Promise<void>) {
    const keys = words.map(getWordKey)
    const earlierWrites = get().runningWrites.filter((earlier) => earlier.keys.some((key) => keys.includes(key)))
    const request = change(Promise.allSettled(earlierWrites.map((earlier) => earlier.request)).then(send))
    const thisWrite = { kind, keys, request }
    set(({ runningWrites }) => ({ runningWrites: [...runningWrites, thisWrite] }))
    try {
      await request
      return true
    } catch (error) {
      const report = kind === 'add' ? captureError : captureWarning
      report(`[${kind}Vocab] Failed to ${kind} vocab`, error)
      showError('error.vocab.save')
      readAt = 0
      const language = getUserActiveLanguage()?.language
      if (language) void read(language)
      return false
    } finally {
      set(({ runningWrites }) => ({ runningWrites: runningWrites.filter((other) => other !== thisWrite) }))
    }
  }

  async function insertWords(words: InsertVocabItem[], language: string, userId: string) {
    if (words.length === 0) return
    const newRows = words.map((word) => {
      const key = getWordKey(word)
      addedKeys.add(key)
      const removedWord = get().removedWords.get(key)
      return {
        ...InsertVocabItemSchema.parse(removedWord ?? word), // without the old id, because the database sets a new one
        mastered: removedWord?.mastered ?? false,
        user_id: userId,
        language,
      }
    })
    const rows = await addUserVocabWithSelect(newRows)
    rows.sort((one, other) => other.id - one.id) // newest first, like the server's list
    if (isSignedIn(userId) && isShownLanguage(language)) set(({ vocab }) => ({ vocab: [...rows, ...vocab] }))
  }

  const findRows = (ids: number[]) => get().vocab.filter(({ id }) => ids.includes(id))

  return {
    isKnown: false,
    vocab: [],
    runningWrites: [],
    removedWords: new Map(),
    practiceVocab: [],
    smartPracticePool: [],
    loadVocab: async (language) => void (await read(language)),
    addVocab: (items, language, userId) =>
      write('add', items, async () => {
        const newWords = findNewWords(items, isShownLanguage(language) ? get().vocab : [])
        await insertWords(newWords, language, userId)
        if (!isSignedIn(userId) || !isShownLanguage(language) || Date.now() < readAt + FRESH_MS) return
        // Another device may have deleted the words that the list still has, or saved the new ones.
        if (newWords.length < items.length) {
          await insertWords(findNewWords(items, await getUserVocab(language)), language, userId)
        }
        void read(language)
      }),
    updateVocab: (ids, changes) =>
      write('update', findRows(ids), async () => {
        const rows = findRows(ids).filter(({ mastered }) => mastered !== changes.mastered || readAt === 0)
        if (rows.length === 0) return
        await updateUserVocab(idsOf(rows), changes)
        set(({ vocab }) => ({ vocab: vocab.map((row) => (ids.includes(row.id) ? { ...row, ...changes } : row)) }))
      }),
    deleteVocab: (ids) =>
      write('delete', findRows(ids), async () => {
        await removeUserVocab(ids)
        set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
      }),
    removeWord: (word) => {
      const key = getWordKey(word)
      return write('delete', [word], async () => {
        const rows = get().vocab.filter((row) => getWordKey(row) === key)
        if (!rows[0]) return
        const removedWords = new Map(get().removedWords).set(key, rows[0])
        await removeUserVocab(idsOf(rows))
        set(({ vocab }) => ({ removedWords, vocab: vocab.filter((row) => !rows.includes(row)) }))
      })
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

/** Returns a function that finds out whether a word is saved. A running write counts as if it had already succeeded. */
export function useIsSaved() {
  const { vocab, runningWrites } = useUserVocabStore()
  const savedKeys = new Set(vocab.map(getWordKey))
  return (word: { text: string }) => {
    const key = getWordKey(word)
    const writes = runningWrites.filter(({ kind, keys }) => kind !== 'update' && keys.includes(key))
    const latestKind = writes.at(-1)?.kind
    return latestKind ? latestKind === 'add' : savedKeys.has(key)
  }
}

/** Two words with the same key count as the same word. */
const getWordKey = ({ text }: { text: string }) => getVocabKey(text, getUserActiveLanguage()?.language ?? '')

const idsOf = (rows: VocabItem[]) => rows.map(({ id }) => id)

/** Returns the items that are not in `saved`. Of several items with the same word, returns only the first one. */
function findNewWords<Item extends { text: string }>(items: Item[], saved: VocabItem[]) {
  const knownKeys = new Set(saved.map(getWordKey))
  return items.filter((item) => {
    const key = getWordKey(item)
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
