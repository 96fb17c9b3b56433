import { useRef, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { analytics } from '@/platform/analytics'
import { triggerHapticNotification } from '@/platform/haptics'

/** Saves the words that the learner has picked. The store tells of a failure: then they are still there to try again. */
export function useSaveWords(source: 'add_generated' | 'add_custom', onSaved: () => void) {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  const [isSaving, setSaving] = useState(false)
  /** A second tap comes before the button is drawn as disabled. */
  const isPressed = useRef(false)
  async function saveWords(words: InsertVocabItem[]) {
    if (!user || !language || isPressed.current) return
    isPressed.current = true
    setSaving(true)
    analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
    triggerHapticNotification('success')
    isPressed.current = await useUserVocabStore.getState().addVocab(words, language, user.id)
    if (isPressed.current) onSaved()
    else setSaving(false)
  }
  return { saveWords, isSaving }
}
