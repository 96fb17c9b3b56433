import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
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
  /** `ids` may be old ones of practised words: a word gets a new id when the learner removes it and saves it again. */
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
  /** When the list was read, in ms. 0 after a failed write: if only its response was lost, the list is wrong. */
  let readAt = 0
  /** Ids of the rows that this device has added since the app was started. */
  const addedIds = new Set<number>()
  const { read, trackChange, reset } = createReader(store, {
    load: getUserVocab,
    toState: (rows) => {
      readAt = Date.now()
      return { vocab: deleteDuplicates(rows) }
    },
    failure: '[loadVocab] Failed to load vocab',
  })

  /**
   * Deletes each row that this device has added although there is an older row with the same word, for example from
   * another device. Keeps the rows of other devices, so that two devices can't delete each other's rows.
   */
  function deleteDuplicates(rows: VocabItem[]) {
    if (addedIds.size === 0) return rows
    const oldestRows = new Set(findNewWords([...rows].reverse(), []))
    const duplicates = rows.filter((row) => addedIds.has(row.id) && !oldestRows.has(row))
    if (duplicates.length === 0) return rows
    trackChange(removeUserVocab(idsOf(duplicates))).catch((error) =>
      captureWarning('[loadVocab] Failed to delete duplicates', error),
    )
    return rows.filter((row) => !duplicates.includes(row))
  }

  /**
   * Runs `send`, and returns whether it succeeded. Shows an error if not.
   * `send` compares `words` with the list, so it must wait for earlier writes of the same words. It does not wait for
   * other words, because a write without a response can take a minute.
   */
  async function write(kind: RunningWrite['kind'], words: { text: string }[], send: () => Promise<void>) {
    const learner = getLearnerId()
    const keys = words.map(getWordKey)
    const earlierWrites = get().runningWrites.filter((earlier) => earlier.keys.some((key) => keys.includes(key)))
    const request = trackChange(
      Promise.allSettled(earlierWrites.map((earlier) => earlier.request)).then(() => {
        if (isSignedIn(learner)) return send() // otherwise, it would change the words of the next learner
      }),
    )
    const thisWrite = { kind, keys, request }
    set(({ runningWrites }) => ({ runningWrites: [...runningWrites, thisWrite] }))
    try {
      await request
      return true
    } catch (error) {
      const report = kind === 'add' ? captureError : captureWarning
      report(`[${kind}Vocab] Failed to ${kind} vocab`, error)
      if (!isSignedIn(learner)) return false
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
      const removedWord = get().removedWords.get(getWordKey(word))
      return {
        ...InsertVocabItemSchema.parse(removedWord ?? word), // without the old id, because the database sets a new one
        mastered: removedWord?.mastered ?? false,
        user_id: userId,
        language,
      }
    })
    const rows = await addUserVocabWithSelect(newRows)
    const ids = idsOf(rows)
    for (const id of ids) addedIds.add(id)
    if (!isShown(language, userId)) return
    rows.sort((one, other) => other.id - one.id) // newest first, like the server's list
    // The list may already have the rows, if the learner has switched to another language and back since.
    set(({ vocab }) => ({ vocab: [...rows, ...vocab.filter(({ id }) => !ids.includes(id))] }))
  }

  async function deleteRows(ids: number[]) {
    await removeUserVocab(ids)
    set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
  }

  return {
    isLoaded: false,
    vocab: [],
    runningWrites: [],
    removedWords: new Map(),
    practiceVocab: [],
    smartPracticePool: [],
    loadVocab: async (language) => void (await read(language)),
    addVocab: (items, language, userId) =>
      write('add', items, async () => {
        const newWords = findNewWords(items, isShown(language, userId) ? get().vocab : [])
        await insertWords(newWords, language, userId)
        if (!isShown(language, userId) || Date.now() < readAt + FRESH_MS) return
        // Another device may have deleted words that are still in the list.
        if (newWords.length < items.length) {
          await insertWords(findNewWords(items, await getUserVocab(language)), language, userId)
        }
        void read(language) // another device may also have saved the new words, see `deleteDuplicates`
      }),
    updateVocab: (ids, changes) => {
      const words = [...get().vocab, ...get().practiceVocab].filter(({ id }) => ids.includes(id))
      const texts = words.map(({ text }) => text)
      return write('update', words, async () => {
        const rows = get().vocab.filter(({ text }) => texts.includes(text))
        const changedIds = idsOf(rows.filter(({ mastered }) => mastered !== changes.mastered || readAt === 0))
        if (changedIds.length === 0) return
        await updateUserVocab(changedIds, changes)
        set(({ vocab }) => ({
          vocab: vocab.map((row) => (changedIds.includes(row.id) ? { ...row, ...changes } : row)),
        }))
      })
    },
    deleteVocab: (ids) => {
      const words = get().vocab.filter(({ id }) => ids.includes(id))
      return write('delete', words, () => deleteRows(ids))
    },
    removeWord: (word) => {
      const key = getWordKey(word)
      return write('delete', [word], async () => {
        const rows = get().vocab.filter((row) => getWordKey(row) === key)
        if (!rows[0]) return
        set({ removedWords: new Map(get().removedWords).set(key, rows[0]) })
        await deleteRows(idsOf(rows))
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
    const latestWrite = runningWrites.findLast(({ kind, keys }) => kind !== 'update' && keys.includes(key))
    return latestWrite ? latestWrite.kind === 'add' : savedKeys.has(key)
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

/** Returns whether the list has this learner's words of this language. */
const isShown = (language: string, userId: string) =>
  isSignedIn(userId) && (getUserActiveLanguage()?.language ?? language) === language

function firstWordsFor(type: VocabPracticeType, pool: VocabItem[]) {
  return pool.slice(0, SMART_PRACTICE_SIZE_BY_MODE[type])
}
