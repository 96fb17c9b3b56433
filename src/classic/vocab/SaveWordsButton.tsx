/*
 * Wraps the saving hook in a button whose icon and label follow the hook's state. The rows, the
 * draft and the source pass straight through to `useSaveWords`, which returns the save function,
 * the count and the busy flag.
 */
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/motion/useTimers'
import { useSaveWords } from '@/vocabulary/add/useSaveWords'
import type { WordDraft } from '@/vocabulary/stream/wordDraft'
import { BlueButton } from '../controls/BlueButton'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'

/**
 * Milliseconds between the hook's callback and the closing of the sheet, so that the "saved" label
 * can be read.
 */
const SAVED_LABEL_MS = 1000

type SaveWordsButtonProps = {
  /**
   * `vocab` is optional, so a row may have no word yet. For this reason the button relies on the
   * hook's `count` and not on `rows.length`.
   */
  rows: { vocab?: InsertVocabItem }[]
  draft: WordDraft
  source: 'add_custom' | 'add_generated'
  closeModal: () => void
}

/** Shows "saved" immediately, and then closes the sheet. If saving fails, the sheet stays open for another attempt. */
export function SaveWordsButton({ rows, draft, source, closeModal }: SaveWordsButtonProps) {
  const { t } = useLocalization()
  const timers = useTimers()
  const closeLater = () => timers.after(SAVED_LABEL_MS, closeModal)
  const { save, count, isSaving } = useSaveWords(source, rows, draft, closeLater)
  return (
    <BlueButton
      small
      disabled={count === 0}
      icon={<Ionicons name={isSaving ? 'checkmark' : 'bookmark-outline'} size={20} color={classicColors.white} />}
      onPress={() => void save()}
    >
      {t(isSaving ? 'vocab.saved.count' : 'vocab.save.count', { count })}
    </BlueButton>
  )
}
