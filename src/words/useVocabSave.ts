import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { getVocabKey } from '@/core/words'
import { analytics } from '@/platform/analytics'

/** Words that are being saved or removed. Further presses on them are ignored, so that no word is stored twice. */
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
  const keyOf = ({ text }: { text: string }) => getVocabKey(text, language ?? '')
  const savedKeys = new Set(language ? storedWords.map(keyOf) : [])
  const isSaved = (word: InsertVocabItem) => savedKeys.has(keyOf(word))

  return {
    isSaved,
    /** Saves the word, or removes it if it is saved. Resolves when the server has responded. */
    async toggle(word: InsertVocabItem) {
      const key = keyOf(word)
      if (!user || !language || busyKeys.has(key)) return
      const ids = storedWords.filter((item) => keyOf(item) === key).map(({ id }) => id)
      if (ids.length > 0) return markBusyDuring([key], deleteVocab(ids))
      analytics.capture('vocab_saved', { text: word.text, type: word.type, language, source })
      await markBusyDuring([key], addVocab([word], language, user.id))
    },
    saveAll(words: InsertVocabItem[]) {
      const missing = new Map(words.filter((word) => !isSaved(word)).map((word) => [keyOf(word), word]))
      for (const key of busyKeys) missing.delete(key)
      if (!user || !language || missing.size === 0) return
      analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
      void markBusyDuring([...missing.keys()], addVocab([...missing.values()], language, user.id))
    },
  }
}

async function markBusyDuring(keys: string[], write: Promise<unknown>) {
  for (const key of keys) busyKeys.add(key)
  await write
  for (const key of keys) busyKeys.delete(key)
}
