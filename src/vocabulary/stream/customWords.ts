import type { InsertVocabItem } from '@/core/records/vocabulary'
import { normalizeText } from '@/core/words'
import type { StreamedWord } from './streamedWord'

/** A word or phrase that the learner has typed or said. `vocab` is missing until the server has sent it. */
export type CustomWord = { _tempId: string; text: string; vocab?: InsertVocabItem }

/** Adds the server's word to its entry. Removes the entry if another one already has the same word. */
export function fillEntry(entries: CustomWord[], { vocab, _tempId }: StreamedWord): CustomWord[] {
  const form = normalizeText(vocab.text)
  const isDuplicate = entries.some((entry) => entry.vocab && normalizeText(entry.vocab.text) === form)
  if (isDuplicate) return withoutEntry(entries, _tempId)
  return entries.map((entry) => (entry._tempId === _tempId ? { ...entry, vocab } : entry))
}

export const withoutEntry = (entries: CustomWord[], id: string) => entries.filter(({ _tempId }) => _tempId !== id)
