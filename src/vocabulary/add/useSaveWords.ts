import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { analytics } from '@/platform/services/analytics'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import type { WordDraft } from '../stream/wordDraft'

/**
 * Saves the words of `rows` that have a translation, then closes the sheet. If saving fails, the store shows an error
 * and the learner can try again.
 */
export function useSaveWords(
  source: 'add_generated' | 'add_custom',
  rows: { vocab?: InsertVocabItem }[],
  draft: WordDraft,
  closeSheet: () => void,
) {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  /** Stays true while the sheet closes. */
  const [isSaving, setSaving] = useState(false)
  const words = rows.flatMap(({ vocab }) => vocab ?? [])

  const save = useOneAtATime(async () => {
    if (!user || !language) return
    setSaving(true)
    analytics.capture('all_vocab_saved', { vocab_count: words.length, language, source })
    const isSaved = await useUserVocabStore.getState().addVocab(words, language, user.id)
    if (!isSaved) return setSaving(false)
    triggerHapticNotification('success')
    const otherWords = draft.getState().customWords.filter(({ vocab }) => !vocab || !words.includes(vocab))
    if (source === 'add_generated' || otherWords.length === 0) return closeSheet()
    // Keep the sheet open for words that still wait for their translation.
    draft.setState({ customWords: otherWords })
    setSaving(false)
  })
  return { save, count: words.length, isSaving }
}
