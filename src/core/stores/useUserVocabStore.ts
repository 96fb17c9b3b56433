import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import { addUserVocabWithSelect, getUserVocab, removeUserVocab, updateUserVocab } from '../api/vocabulary'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '../constants'
import type { InsertVocabItem, VocabItem } from '../records/vocabulary'
import { captureError, captureWarning } from '../report'
import { getVocabKey } from '../words'
import { showError } from './showError'
import { getUserActiveLanguage } from './useUserLanguagesStore'

export const SMART_PRACTICE_SIZE_BY_MODE = {
  [VOCAB_PRACTICE_TYPES.PRACTICE]: 5,
  [VOCAB_PRACTICE_TYPES.REVIEW]: 10,
} as const

export const SMART_PRACTICE_POOL_SIZE = SMART_PRACTICE_SIZE_BY_MODE[VOCAB_PRACTICE_TYPES.REVIEW]

type UserVocabState = {
  /** The saved words of the active language, newest first. */
  vocab: VocabItem[]
  /** The words chosen for the next practice or review. */
  practiceVocab: VocabItem[]
  /** The words drawn for a smart practice, of which a practice takes the first ones. */
  smartPracticePool: VocabItem[]
  loadVocab: (language: string) => Promise<void>
  /** Tells the learner of a failure, and the caller whether all words are saved now. */
  addVocab: (items: InsertVocabItem[], language: string, userId: string) => Promise<boolean>
  updateVocab: (ids: number[], changes: Partial<VocabItem>) => Promise<void>
  deleteVocab: (ids: number[]) => Promise<void>
  setPracticeVocab: (items: VocabItem[]) => void
  clearPracticeVocab: () => void
  startSmartPractice: (pool: VocabItem[], type: VocabPracticeType) => void
  applySmartPracticeMode: (type: VocabPracticeType) => void
  clearSmartPractice: () => void
  reset: () => void
}

const EMPTY = { vocab: [], practiceVocab: [], smartPracticePool: [] }

/** A list that a newer load or a reset has overtaken is dropped. */
let newestLoad = 0

export const useUserVocabStore = create<UserVocabState>()((set, get) => ({
  ...EMPTY,
  loadVocab: async (language) => {
    const load = ++newestLoad
    try {
      const vocab = await getUserVocab(language)
      if (load === newestLoad) set({ vocab })
    } catch (error) {
      captureError('[loadVocab] Failed to load vocab', error)
    }
  },
  addVocab: async (items, language, userId) => {
    const saved = new Set(get().vocab.map(({ text }) => getVocabKey(text, language)))
    const added = items.filter(({ text }) => !saved.has(getVocabKey(text, language)))
    if (added.length === 0) return true
    try {
      const rows = await addUserVocabWithSelect(added.map((item) => ({ ...item, user_id: userId, language })))
      const active = getUserActiveLanguage()?.language ?? language
      if (!isSignedIn(userId) || active !== language) return true
      // A list loaded meanwhile may hold them already.
      const ids = new Set(rows.map(({ id }) => id))
      set(({ vocab }) => ({ vocab: [...rows, ...vocab.filter(({ id }) => !ids.has(id))] }))
      return true
    } catch (error) {
      captureError('[addVocab] Failed to add vocab', error)
      showError('error.vocab.save')
      return false
    }
  },
  updateVocab: async (ids, changes) => {
    try {
      await updateUserVocab(ids, changes)
      set(({ vocab }) => ({ vocab: vocab.map((item) => (ids.includes(item.id) ? { ...item, ...changes } : item)) }))
    } catch (error) {
      captureWarning('[updateVocab] Failed to update vocab', error)
      showError('error.vocab.save')
    }
  },
  deleteVocab: async (ids) => {
    try {
      await removeUserVocab(ids)
      set(({ vocab }) => ({ vocab: vocab.filter(({ id }) => !ids.includes(id)) }))
    } catch (error) {
      captureWarning('[deleteVocab] Failed to delete vocab', error)
      showError('error.vocab.save')
    }
  },
  setPracticeVocab: (practiceVocab) => set({ practiceVocab }),
  clearPracticeVocab: () => set({ practiceVocab: [] }),
  startSmartPractice: (pool, type) => set({ smartPracticePool: pool, practiceVocab: firstFor(type, pool) }),
  applySmartPracticeMode: (type) => {
    const { smartPracticePool } = get()
    if (smartPracticePool.length > 0) set({ practiceVocab: firstFor(type, smartPracticePool) })
  },
  clearSmartPractice: () => set({ smartPracticePool: [] }),
  reset: () => {
    newestLoad++
    set(EMPTY)
  },
}))

function firstFor(type: VocabPracticeType, pool: VocabItem[]) {
  return pool.slice(0, SMART_PRACTICE_SIZE_BY_MODE[type])
}
