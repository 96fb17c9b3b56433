import type { InsertVocabItem } from '@/core/records/vocabulary'
import { normalizeText } from '@/core/words'
import type { StreamedWord } from './streamedWord'

/** What the learner typed or said. It is pending until the server has sent the word made of it. */
export type CustomWord = { _tempId: string; text: string; vocab?: InsertVocabItem }

/** Fills the entry that the word belongs to, or drops it when another one holds the same word. */
export function fillEntry(entries: CustomWord[], { vocab, _tempId }: StreamedWord): CustomWord[] {
  const form = normalizeText(vocab.text)
  const isKnown = entries.some((entry) => entry.vocab && normalizeText(entry.vocab.text) === form)
  if (isKnown) return withoutEntry(entries, _tempId)
  return entries.map((entry) => (entry._tempId === _tempId ? { ...entry, vocab } : entry))
}

export const withoutEntry = (entries: CustomWord[], id: string) => entries.filter(({ _tempId }) => _tempId !== id)
