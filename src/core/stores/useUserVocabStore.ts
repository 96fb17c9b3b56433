import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import { createReader, type ScreenData } from '../createReader'
import { onReconnect } from '../onReturnToApp'
import { type InsertVocabItem, InsertVocabItemSchema, type VocabItem } from '../records/vocabulary'
import { captureError, captureWarning } from '../report'
import { createQueue } from '../waiting'
import { getWordKey, withoutRepeats } from './sameWords'
import { showError } from './showError'
import { deleteUnsentRatings, getUnsentRatings, storeUnsentRatings } from './unsentRatings'
import { getUserActiveLanguage, onLanguageChange } from './useUserLanguagesStore'

export const SMART_PRACTICE_SIZE_BY_MODE = {
  [VOCAB_PRACTICE_TYPES.PRACTICE]: 5,
  [VOCAB_PRACTICE_TYPES.REVIEW]: 10,
} as const

export const SMART_PRACTICE_POOL_SIZE = SMART_PRACTICE_SIZE_BY_MODE[VOCAB_PRACTICE_TYPES.REVIEW]

/** A word that was saved before keeps its `mastered`. */
type WordToSave = InsertVocabItem & { mastered?: boolean }

/** A request that saves or removes words. */
type Write = { kind: 'add' | 'delete'; request: Promise<void> }

type UserVocabState = ScreenData & {
  /** The saved words of the active language, newest first. */
  vocab: VocabItem[]
  /**
   * The server's rows of `vocab`. It can have several rows of a word, for example if two devices have saved it. Nobody
   * notices, because the lists show each word once, and each change applies to all its rows.
   */
  rows: VocabItem[]
  /** The latest running write of each word, by key. The lists show its result when it has ended, bookmarks at once. */
  writes: ReadonlyMap<string, Write>
  /** The words removed with `removeWord`, by key. See `withOldDetails`. */
  removedWords: ReadonlyMap<string, VocabItem>
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words chosen for a smart practice. A practice or review uses the first ones. */
  smartPracticePool: VocabItem[]
  /** Also sends the changes of `updateVocab` that the server does not have yet. */
  loadVocab: (language: string) => Promise<void>
  /** Returns whether the words are saved now. Shows an error if not. */
  addVocab: (items: WordToSave[], language: string, userId: string) => Promise<boolean>
  /** Changes the words at once. The device keeps the change until the server has it, also after a restart. */
  updateVocab: (ids: number[], changes: Pick<VocabItem, 'mastered'>) => Promise<void>
  deleteVocab: (ids: number[]) => Promise<unknown>
  /** Removes a word even if it is still being saved. */
  removeWord: (word: { text: string }) => Promise<unknown>
  setPracticeVocab: (items: VocabItem[]) => void
  clearPracticeVocab: () => void
  startSmartPractice: (pool: VocabItem[], type: VocabPracticeType) => void
  applySmartPracticeMode: (type: VocabPracticeType) => void
  clearSmartPractice: () => void
  reset: () => void
}

export const useUserVocabStore = create<UserVocabState>()((set, get, store) => {
  const { read, tryAgain, trackChange, reset } = createReader(store, {
    load: async (language: string) => {
      const rows = await getUserVocab(language)
      const unsentRatings = await getUnsentRatings(getLearnerId() ?? '')
      return rows.map((row) => ({ ...row, mastered: unsentRatings.get(row.id) ?? row.mastered }))
    },
    toState: listRows,
    failure: '[loadVocab] Failed to load vocab',
  })

  /** Call this after each change. If the list is being read, the response may lack the change, so it is read again. */
  const outdateReads = () => void trackChange(Promise.resolve())

  function changeRows(change: (rows: VocabItem[]) => VocabItem[]) {
    outdateReads()
    set(({ rows }) => listRows(change(rows)))
  }

  /** A practised word may have an old id: it gets a new one when the learner removes it and saves it again. */
  const findKeys = (ids: number[]) =>
    [...get().vocab, ...get().practiceVocab].filter(({ id }) => ids.includes(id)).map(getWordKey)
  const findRows = (keys: string[]) => get().rows.filter((row) => keys.includes(getWordKey(row)))
  const waitForWrites = (keys: string[]) => Promise.allSettled(keys.map((key) => get().writes.get(key)?.request))

  /** Calls `send` after the running writes of the same words. Returns whether it succeeded, and shows an error if not. */
  async function write(kind: Write['kind'], keys: string[], send: () => Promise<void>) {
    const learner = getLearnerId()
    const request = waitForWrites(keys).then(() => (isSignedIn(learner) ? send() : undefined))
    const newWrites = keys.map((key) => [key, { kind, request }] as const)
    set(({ writes }) => ({ writes: new Map([...writes, ...newWrites]) }))
    try {
      await request
      return true
    } catch (error) {
      const report = kind === 'add' ? captureError : captureWarning
      report(`[${kind}Vocab] Failed to ${kind} vocab`, error)
      if (isSignedIn(learner)) {
        showError('error.vocab.save')
        tryAgain() // if only the response was lost, the server has the change
      }
      return false
    } finally {
      set(({ writes }) => ({ writes: new Map([...writes].filter(([, other]) => other.request !== request)) }))
    }
  }

  const deleteWords = (keys: string[]) =>
    write('delete', keys, async () => {
      const ids = idsOf(findRows(keys))
      if (ids.length > 0) await removeUserVocab(ids)
      changeRows((rows) => rows.filter(({ id }) => !ids.includes(id)))
    })

  const sendInTurn = createQueue()

  const sendUnsentRatings = () =>
    sendInTurn(async () => {
      const learner = getLearnerId() ?? ''
      const ratings = [...(await getUnsentRatings(learner))]
      try {
        for (const mastered of [true, false]) {
          const ids = ratings.flatMap(([id, rating]) => (rating === mastered ? id : []))
          if (ids.length === 0) continue
          await updateUserVocab(ids, { mastered })
          outdateReads()
          if (isSignedIn(learner)) await deleteUnsentRatings(learner, ids, mastered)
        }
      } catch (error) {
        captureWarning('[updateVocab] Failed to update vocab', error)
      }
    })
  onReconnect(() => void sendUnsentRatings())

  return {
    isLoaded: false,
    vocab: [],
    rows: [],
    writes: new Map(),
    removedWords: new Map(),
    practiceVocab: [],
    smartPracticePool: [],
    tryAgain,
    loadVocab: async (language) => {
      void sendUnsentRatings()
      await read(language)
    },
    addVocab: async (items, language, userId) => {
      const isSaved = isListOf(userId, language) ? findSaved(get()) : () => false
      const newWords = withoutRepeats(items).filter((word) => !isSaved(word))
      if (newWords.length === 0) return true
      return write('add', newWords.map(getWordKey), async () => {
        const newRows = await addUserVocabWithSelect(
          newWords.map((word) => ({
            ...InsertVocabItemSchema.parse(word), // removes the id of a restored word: the database sets a new one
            mastered: word.mastered ?? false,
            user_id: userId,
            language,
          })),
        )
        if (isListOf(userId, language)) changeRows((rows) => [...rows, ...newRows])
      })
    },
    updateVocab: async (ids, { mastered }) => {
      const learner = getLearnerId() ?? ''
      const keys = findKeys(ids)
      await waitForWrites(keys)
      if (!isSignedIn(learner)) return
      const allIds = [...new Set([...ids, ...idsOf(findRows(keys))])]
      changeRows((rows) => rows.map((row) => (allIds.includes(row.id) ? { ...row, mastered } : row)))
      await storeUnsentRatings(learner, allIds, mastered)
      await sendUnsentRatings()
    },
    deleteVocab: (ids) => deleteWords(findKeys(ids)),
    removeWord: (word) => {
      const key = getWordKey(word)
      const [saved] = findRows([key])
      if (saved) set({ removedWords: new Map(get().removedWords).set(key, saved) })
      return deleteWords([key])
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
export const useIsSaved = () => findSaved(useUserVocabStore())

function findSaved({ vocab, writes }: Pick<UserVocabState, 'vocab' | 'writes'>) {
  const savedKeys = new Set(vocab.map(getWordKey))
  return (word: { text: string }) => {
    const key = getWordKey(word)
    const write = writes.get(key)
    return write ? write.kind === 'add' : savedKeys.has(key)
  }
}

/**
 * For bookmarks: a word that was removed gets its old details again. A word that the learner types again is new, and
 * would otherwise return as mastered.
 */
export const withOldDetails = (word: InsertVocabItem): WordToSave =>
  useUserVocabStore.getState().removedWords.get(getWordKey(word)) ?? word

/** Of several rows of a word, the oldest counts, so that the word keeps its id if another device saves it, too. */
function listRows(rows: VocabItem[]) {
  const oldestFirst = [...rows].sort((one, other) => one.id - other.id)
  return { rows, vocab: withoutRepeats(oldestFirst).reverse() }
}

const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id)

// Don't show the words of one language as those of another.
onLanguageChange((language) => {
  const { reset, loadVocab } = useUserVocabStore.getState()
  reset()
  void loadVocab(language)
})

/** Returns whether the store's list has this learner's words of this language. */
const isListOf = (userId: string, language: string) =>
  isSignedIn(userId) && (getUserActiveLanguage()?.language ?? language) === language

function firstWordsFor(type: VocabPracticeType, pool: VocabItem[]) {
  return pool.slice(0, SMART_PRACTICE_SIZE_BY_MODE[type])
}
