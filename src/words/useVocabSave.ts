import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem, VocabItem } from '@/core/records/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { getVocabKey } from '@/core/words'
import { analytics } from '@/platform/analytics'

/** Words that are being saved or removed. Further presses on them are ignored. */
const busyKeys = new Set<string>()

/**
 * Saves and removes words of the learner's vocabulary. `isSaved` reads the stored list, so a word whose saving failed
 * never looks saved.
 */
export function useVocabSave(language: string | null | undefined, source: string) {
  const { user } = useAuth()
  const storedWords = useUserVocabStore(({ vocab }) => vocab)
  const addVocab = useUserVocabStore((store) => store.addVocab)
  const deleteVocab = useUserVocabStore((store) => store.deleteVocab)
  const [removedWords] = useState(() => new Map<string, VocabItem>())
  const keyOf = ({ text }: { text: string }) => getVocabKey(text, language ?? '')
  const savedKeys = new Set(language ? storedWords.map(keyOf) : [])
  const isSaved = (word: InsertVocabItem) => savedKeys.has(keyOf(word))
  /** If the learner has removed this word on the same screen, returns it as it was stored, for example as mastered. */
  const restoreDetails = (word: InsertVocabItem) => removedWords.get(keyOf(word)) ?? word

  return {
    isSaved,
    /** Saves the word, or removes it if it is saved. Resolves when the server has responded. */
    async toggle(word: InsertVocabItem) {
      const key = keyOf(word)
      if (!user || !language || busyKeys.has(key)) return
      const savedItems = storedWords.filter((item) => keyOf(item) === key)
      if (savedItems[0]) {
        removedWords.set(key, savedItems[0])
        return markBusyDuring([key], deleteVocab(savedItems.map(({ id }) => id)))
      }
      analytics.capture('vocab_saved', { text: word.text, type: word.type, language, source })
      await markBusyDuring([key], addVocab([restoreDetails(word)], language, user.id))
    },
    saveAll(words: InsertVocabItem[]) {
      const missing = words.filter((word) => !isSaved(word) && !busyKeys.has(keyOf(word)))
      if (!user || !language || missing.length === 0) return
      analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
      // Pass all words, because a word that is being removed still looks saved. The store skips the saved ones.
      void markBusyDuring(missing.map(keyOf), addVocab(words.map(restoreDetails), language, user.id))
    },
  }
}

async function markBusyDuring(keys: string[], write: Promise<unknown>) {
  for (const key of keys) busyKeys.add(key)
  await write
  for (const key of keys) busyKeys.delete(key)
}
