import { useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { wait } from '@/core/waiting'
import { useOneAtATime } from '@/design/useOneAtATime'
import { analytics } from '@/platform/analytics'
import { useUnsavedWords, type WordRow } from '@/vocabulary/add/useUnsavedWords'
import type { WordDraft } from '@/vocabulary/stream/wordDraft'
import { BlueButton } from '../controls/BlueButton'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'

const SAVED_MS = 1000

type SaveWordsButtonProps = {
  rows: WordRow[]
  draft: WordDraft
  source: 'add_custom' | 'add_generated'
  closeModal: () => void
}

/** Shows "saved" immediately, and then closes the sheet. If saving fails, the sheet stays open for another attempt. */
export function SaveWordsButton({ rows, draft, source, closeModal }: SaveWordsButtonProps) {
  const { t } = useLocalization()
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  const [savedCount, setSavedCount] = useState<number>()
  const { words, finishSaving } = useUnsavedWords(rows, draft, closeModal)

  const save = useOneAtATime(async () => {
    if (!user || !language) return
    analytics.capture('all_vocab_saved', { vocab_count: rows.length, language, source })
    setSavedCount(words.length)
    const [saved] = await Promise.all([useUserVocabStore.getState().addVocab(words, language, user.id), wait(SAVED_MS)])
    if (!saved || !finishSaving(words)) setSavedCount(undefined)
  })

  const isSaved = savedCount !== undefined
  return (
    <BlueButton
      small
      disabled={words.length === 0}
      icon={<Ionicons name={isSaved ? 'checkmark' : 'bookmark-outline'} size={20} color={classicColors.white} />}
      onPress={() => void save()}
    >
      {isSaved ? t('vocab.saved.count', { count: savedCount }) : t('vocab.save.count', { count: words.length })}
    </BlueButton>
  )
}
