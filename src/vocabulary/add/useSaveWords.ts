import { useRef } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { analytics } from '@/platform/analytics'
import { triggerHapticNotification } from '@/platform/haptics'

/** Saves the words that the learner has picked. The sheet doesn't wait for the server: the store tells of a failure. */
export function useSaveWords(source: 'add_generated' | 'add_custom') {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  /** The button can still be pressed while the sheet closes. */
  const done = useRef(false)
  return (words: InsertVocabItem[]) => {
    if (!user || !language || done.current) return
    done.current = true
    analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
    triggerHapticNotification('success')
    void useUserVocabStore.getState().addVocab(words, language, user.id)
  }
}
