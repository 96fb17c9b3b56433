import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { findSaved, getWordKey, useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { analytics } from '@/platform/services/analytics'

/**
 * Saves and removes words of the learner's vocabulary. `isSaved` changes at once, and changes back if the server
 * refuses the change.
 */
export function useVocabSave(language: string | null | undefined, source: string) {
  const { user } = useAuth()
  const store = useUserVocabStore()
  const { vocab, unconfirmed, addVocab, deleteVocab } = store
  const isSavedWord = findSaved(store)
  const isSaved = (word: InsertVocabItem) => !!language && isSavedWord(word)

  return {
    isSaved,
    /** Saves the word, or removes it if it is saved. Does nothing until the server has answered the last change. */
    toggle(word: InsertVocabItem) {
      const key = getWordKey(word)
      if (!user || !language || unconfirmed.has(key)) return
      if (isSaved(word)) {
        const ids = vocab.filter((saved) => getWordKey(saved) === key).map(({ id }) => id)
        return void deleteVocab(ids)
      }
      analytics.capture('vocab_saved', { text: word.text, type: word.type, language, source })
      void addVocab([word], language, user.id)
    },
    /** Saves the words that are not saved yet. Returns false if saving has failed. */
    async saveAll(words: InsertVocabItem[]) {
      const missingWords = words.filter((word) => !isSaved(word))
      if (!user || !language || missingWords.length === 0) return true
      analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
      return addVocab(missingWords, language, user.id)
    },
  }
}
