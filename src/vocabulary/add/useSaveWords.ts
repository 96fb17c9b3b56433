import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useOneAtATime } from '@/design/useOneAtATime'
import { analytics } from '@/platform/analytics'
import { triggerHapticNotification } from '@/platform/haptics'
import type { WordDraft } from '../stream/wordDraft'
import { useUnsavedWords, type WordRow } from './useUnsavedWords'

/**
 * Saves the words of `rows`, then closes the sheet. If saving fails, the store shows an error and the learner can try
 * again.
 */
export function useSaveWords(
  source: 'add_generated' | 'add_custom',
  rows: WordRow[],
  draft: WordDraft,
  closeSheet: () => void,
) {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  const [isSaving, setSaving] = useState(false)
  const { words, finishSaving } = useUnsavedWords(rows, draft, closeSheet)

  const save = useOneAtATime(async () => {
    if (!user || !language) return
    setSaving(true)
    analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
    const isSaved = await useUserVocabStore.getState().addVocab(words, language, user.id)
    if (isSaved) triggerHapticNotification('success')
    const isClosing = isSaved && finishSaving(words)
    if (!isClosing) setSaving(false) // while the sheet closes, the button stays disabled
  })
  return { save, count: words.length, disabled: words.length === 0 || isSaving }
}
