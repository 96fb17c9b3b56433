import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import { createReader, type ScreenData } from '../createReader'
import { type InsertVocabItem, InsertVocabItemSchema, type VocabItem } from '../records/vocabulary'
import { captureError, captureWarning } from '../report'
import { tryAgainLater } from '../waiting'
import { queueWrite, type RunningWrite } from './queueWrite'
import { createRecentChanges, newestFirst } from './recentChanges'
import { findDuplicates, findNewWords, getWordKey } from './sameWords'
import { showError } from './showError'
import { deleteUnsentRatings, getUnsentRatings, isUnsent, type Rating, storeUnsentRating } from './unsentRatings'
import { getUserActiveLanguage, onLanguageChange } from './useUserLanguagesStore'

export const SMART_PRACTICE_SIZE_BY_MODE = {
  [VOCAB_PRACTICE_TYPES.PRACTICE]: 5,
  [VOCAB_PRACTICE_TYPES.REVIEW]: 10,
} as const

export const SMART_PRACTICE_POOL_SIZE = SMART_PRACTICE_SIZE_BY_MODE[VOCAB_PRACTICE_TYPES.REVIEW]

/** A word that was saved before keeps its `mastered`. */
type WordToSave = InsertVocabItem & { mastered?: boolean }

type AddOptions = {
  /**
   * For bookmarks: words that were removed get their old details again. A word that the learner types again is new, and
   * would otherwise return as mastered.
   */
  restoresRemoved?: boolean
}

type UserVocabState = ScreenData & {
  /** The saved words of the active language, newest first, without the changes of `runningWrites`. */
  vocab: VocabItem[]
  /** Oldest first. */
  runningWrites: RunningWrite[]
  /** The words removed with `removeWord`, by key. See `AddOptions`. */
  removedWords: ReadonlyMap<string, VocabItem>
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words chosen for a smart practice. A practice or review uses the first ones. */
  smartPracticePool: VocabItem[]
  loadVocab: (language: string) => Promise<void>
  /** Returns whether all words are saved now. Shows an error if not. */
  addVocab: (items: InsertVocabItem[], language: string, userId: string, options?: AddOptions) => Promise<boolean>
  updateVocab: (ids: number[], changes: Pick<VocabItem, 'mastered'>) => Promise<unknown>
  /**
   * Saves how the learner has rated a practised word. If that fails, it is repeated until the server has the rating,
   * also after a restart of the app.
   */
  rateWord: (id: number, mastered: boolean) => Promise<void>
  /** Sends the ratings that could not be saved before. */
  sendUnsentRatings: () => Promise<void>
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

/** How long the list counts as up to date after it was read. Later, another device or tab may have changed it. */
const FRESH_MS = 10_000

export const useUserVocabStore = create<UserVocabState>()((set, get, store) => {
  /** When the list was last read, in ms since 1970. */
  let readAt = 0
  /**
   * False until the list is read, and again after a failed write: if only the response was lost, the server has the
   * change, but the list doesn't.
   */
  let isListReliable = false
  const isListFresh = () => isListReliable && Date.now() < readAt + FRESH_MS
  /** Ids of the rows that this device has added since the app was started. */
  const addedIds = new Set<number>()
  const recentChanges = createRecentChanges()
  const reader = createReader(store, {
    load: getUserVocab,
    toState: (list) => {
      readAt = Date.now()
      isListReliable = true
      const duplicateIds = deleteDuplicates(list)
      return { vocab: withRecentChanges(list).filter(({ id }) => !duplicateIds.includes(id)) }
    },
    failure: '[loadVocab] Failed to load vocab',
  })
  const { read, tryAgain, trackChange } = reader
  const withRecentChanges = (list: VocabItem[]) => recentChanges.applyTo(list, get().vocab)

  function reset() {
    recentChanges.clear()
    reader.reset()
  }

  /**
   * Deletes rows for which there is an older row with the same word, and returns their ids. Such a row comes from this
   * device, which did not know the older one, or is a copy: a slow server can store a word after the app has given up
   * and sent it again. Keeps the other rows of other devices, so that two devices can't delete each other's rows.
   *
   * Needs the server's list. `vocab` can still have an older row that another device has just deleted. Deleting the
   * newer row would then lose the word.
   */
  function deleteDuplicates(list: VocabItem[]) {
    const duplicateIds = idsOf(findDuplicates(list).filter(({ id, isCopy }) => isCopy || addedIds.has(id)))
    if (duplicateIds.length > 0) {
      trackChange(removeUserVocab(duplicateIds)).catch((error) =>
        captureWarning('[loadVocab] Failed to delete duplicates', error),
      )
    }
    return duplicateIds
  }

  /**
   * Calls `send`, and returns whether it succeeded. Shows an error if not. `send` compares `words` with the list, so it
   * is called only after earlier writes of the same words.
   */
  async function write(kind: RunningWrite['kind'], words: { text: string }[], send: () => Promise<void>) {
    const learner = getLearnerId()
    try {
      await sendInTurn(kind, words, send)
      return true
    } catch (error) {
      const report = kind === 'add' ? captureError : captureWarning
      report(`[${kind}Vocab] Failed to ${kind} vocab`, error)
      if (isSignedIn(learner)) showErrorAndReadAgain()
      return false
    }
  }

  function sendInTurn(kind: RunningWrite['kind'], words: { text: string }[], send: () => Promise<void>) {
    const learner = getLearnerId()
    async function sendIfStillSignedIn() {
      if (isSignedIn(learner)) await send() // otherwise, it would change the words of the next learner
    }
    return trackChange(queueWrite(store, { kind, keys: words.map(getWordKey), send: sendIfStillSignedIn }))
  }

  function showErrorAndReadAgain() {
    showError('error.vocab.save')
    isListReliable = false
    const language = getUserActiveLanguage()?.language
    if (language) void read(language)
  }

  const restoreDetails = (word: InsertVocabItem): WordToSave => get().removedWords.get(getWordKey(word)) ?? word

  async function insertWords(words: WordToSave[], language: string, userId: string) {
    if (words.length === 0) return
    const newRows = words.map((word) => ({
      ...InsertVocabItemSchema.parse(word), // removes the id of a restored word, because the database sets a new one
      mastered: word.mastered ?? false,
      user_id: userId,
      language,
    }))
    const savedRows = await addUserVocabWithSelect(newRows)
    const savedIds = idsOf(savedRows)
    for (const id of savedIds) addedIds.add(id)
    if (!isListOf(userId, language)) return
    savedRows.sort(newestFirst)
    recentChanges.note(savedIds)
    // The list may already have the rows, if the learner has switched to another language and back since.
    set(({ vocab }) => ({ vocab: [...savedRows, ...vocab.filter(({ id }) => !savedIds.includes(id))] }))
  }

  async function deleteRows(ids: number[]) {
    await removeUserVocab(ids)
    recentChanges.note(ids)
    set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
  }

  /**
   * Prepares a change of saved words. `ids` may be old ones of practised words: a word gets a new id when the learner
   * removes it and saves it again.
   */
  function prepareUpdate(ids: number[], changes: Pick<VocabItem, 'mastered'>) {
    const words = [...get().vocab, ...get().practiceVocab].filter(({ id }) => ids.includes(id))
    const texts = words.map(({ text }) => text)
    async function send() {
      const { vocab } = get()
      const rows = vocab.filter(({ text }) => texts.includes(text))
      const rowsToChange = isListReliable ? rows.filter(({ mastered }) => mastered !== changes.mastered) : rows
      /** Words of another language, or of a list that has not loaded yet. */
      const unknownIds = ids.filter((id) => !idsOf(vocab).includes(id))
      const changedIds = [...idsOf(rowsToChange), ...unknownIds]
      if (changedIds.length === 0) return
      await updateUserVocab(changedIds, changes)
      const isChanged = ({ id }: VocabItem) => changedIds.includes(id)
      set(({ vocab }) => ({ vocab: vocab.map((row) => (isChanged(row) ? { ...row, ...changes } : row)) }))
      recentChanges.note(idsOf(get().vocab.filter(isChanged))) // none if the learner has changed the language
    }
    return { words, send }
  }

  /** How many attempts in a row could not save all ratings. */
  let failedAttempts = 0
  let stopRetrying = () => {}

  function sendRating(rating: Rating) {
    const { words, send } = prepareUpdate([rating.id], { mastered: rating.mastered })
    return sendInTurn('update', words, async () => {
      const isWanted = (await isUnsent(rating)) && isSignedIn(rating.learner)
      if (!isWanted) return
      await send()
      if (await isUnsent(rating)) await deleteUnsentRatings([rating.id])
    })
  }

  function sendRatingsLater(error: unknown) {
    if (failedAttempts === 0) captureWarning('[rateWord] Failed to save ratings', error) // report an outage only once
    isListReliable = false
    stopRetrying()
    stopRetrying = tryAgainLater(++failedAttempts, () => void get().sendUnsentRatings())
  }

  return {
    isLoaded: false,
    vocab: [],
    runningWrites: [],
    removedWords: new Map(),
    practiceVocab: [],
    smartPracticePool: [],
    loadVocab: async (language) => void (await read(language)),
    tryAgain,
    addVocab: (items, language, userId, { restoresRemoved = false } = {}) =>
      write('add', items, async () => {
        const words = restoresRemoved ? items.map(restoreDetails) : items
        const newWords = findNewWords(words, isListOf(userId, language) ? get().vocab : [])
        await insertWords(newWords, language, userId)
        if (!isListOf(userId, language) || isListFresh()) return
        const hasSkippedWords = newWords.length < words.length
        if (hasSkippedWords) {
          // Another device may have deleted words that are still in the list.
          const savedWords = withRecentChanges(await getUserVocab(language))
          await insertWords(findNewWords(words, savedWords), language, userId)
        }
        void read(language) // another device may also have saved the new words, see `deleteDuplicates`
      }),
    updateVocab: (ids, changes) => {
      void deleteUnsentRatings(ids) // the new choice replaces them
      const { words, send } = prepareUpdate(ids, changes)
      return write('update', words, send)
    },
    rateWord: async (id, mastered) => {
      const learner = getLearnerId()
      if (!learner) return
      const rating = { learner, id, mastered }
      await storeUnsentRating(rating)
      await sendRating(rating).catch(sendRatingsLater)
    },
    sendUnsentRatings: async () => {
      stopRetrying()
      const learner = getLearnerId()
      if (!learner) return
      try {
        // Send them one after the other, so that each attempt during an outage is a single request.
        for (const rating of await getUnsentRatings(learner)) await sendRating(rating)
        failedAttempts = 0
      } catch (error) {
        sendRatingsLater(error)
      }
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
