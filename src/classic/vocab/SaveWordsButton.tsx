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

const SAVED_LABEL_MS = 1000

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
  /** The number in the label "saved". Undefined while the label is hidden. */
  const [savedCount, setSavedCount] = useState<number>()
  const { words: unsavedWords, finishSaving } = useUnsavedWords(rows, draft, closeModal)

  const save = useOneAtATime(async () => {
    if (!user || !language) return
    analytics.capture('all_vocab_saved', { vocab_count: rows.length, language, source })
    setSavedCount(unsavedWords.length)
    const saving = useUserVocabStore.getState().addVocab(unsavedWords, language, user.id)
    const [isSaved] = await Promise.all([saving, wait(SAVED_LABEL_MS)])
    const isClosing = isSaved && finishSaving(unsavedWords)
    if (!isClosing) setSavedCount(undefined)
  })

  const showsSavedLabel = savedCount !== undefined
  return (
    <BlueButton
      small
      disabled={unsavedWords.length === 0}
      icon={
        <Ionicons name={showsSavedLabel ? 'checkmark' : 'bookmark-outline'} size={20} color={classicColors.white} />
      }
      onPress={() => void save()}
    >
      {showsSavedLabel
        ? t('vocab.saved.count', { count: savedCount })
        : t('vocab.save.count', { count: unsavedWords.length })}
    </BlueButton>
  )
}
