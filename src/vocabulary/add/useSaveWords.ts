import { useEffect, useRef, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { analytics } from '@/platform/analytics'
import { triggerHapticNotification } from '@/platform/haptics'

/**
 * Saves the selected words, then calls `onSaved`. If saving fails, the store shows an error and the learner can try
 * again.
 */
export function useSaveWords(source: 'add_generated' | 'add_custom', onSaved: () => void) {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  const [isSaving, setSaving] = useState(false)
  /**
   * True while saving. Unlike the state `isSaving`, it changes at once, so a second tap has no effect. Reset on
   * unmount, so that `onSaved` isn't called afterwards.
   */
  const isSavingRef = useRef(false)
  useEffect(() => {
    return () => {
      isSavingRef.current = false
    }
  }, [])

  async function saveWords(words: InsertVocabItem[]) {
    if (!user || !language || isSavingRef.current) return
    isSavingRef.current = true
    setSaving(true)
    analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
    const isSaved = await useUserVocabStore.getState().addVocab(words, language, user.id)
    if (isSaved) triggerHapticNotification('success')
    if (isSaved && isSavingRef.current) return onSaved()
    isSavingRef.current = false
    setSaving(false)
  }
  return { saveWords, isSaving }
}
