import type { InsertVocabItem } from '@/core/records/vocabulary'
import { getWordKey } from '@/core/stores/sameWords'
import { hasWord, type StreamedWord } from './streamedWord'

/** A word or phrase that the learner has typed or said. */
export type CustomWord = {
  /** Identifies the entry in the list. */
  id: string
  text: string
  /** The server's id for the word. Missing until the server has confirmed that it received the word. */
  _tempId?: string
  /** True if the learner has removed the word before its confirmation, which then deletes the entry. */
  isRemoved?: boolean
  /** Missing until the server has sent the translation. */
  vocab?: InsertVocabItem
}

/**
 * Applies the server's confirmation to the unconfirmed entry with the same text. If there is none, the server may have
 * corrected the text, so this takes the oldest unconfirmed entry. A spoken word has no entry yet: adds one.
 */
export function confirmEntry(entries: CustomWord[], word: { text: string; _tempId: string }): CustomWord[] {
  const unconfirmed = entries.filter(({ _tempId }) => !_tempId)
  const visible = unconfirmed.filter(({ isRemoved }) => !isRemoved)
  const isSameWord = (entry: CustomWord) => getWordKey(entry) === getWordKey(word)
  const confirmed = visible.findLast(isSameWord) ?? unconfirmed.findLast(isSameWord) ?? visible.at(-1)
  if (!confirmed) return [{ ...word, id: word._tempId }, ...entries]
  if (confirmed.isRemoved) return entries.filter((entry) => entry !== confirmed)
  return entries.map((entry) => (entry === confirmed ? { ...entry, ...word } : entry))
}

export function removeEntry(entries: CustomWord[], removedId: string): CustomWord[] {
  return entries.flatMap((entry) => {
    if (entry.id !== removedId) return entry
    return entry._tempId ? [] : { ...entry, isRemoved: true }
  })
}

/** Adds the server's word to its entry. Removes the entry if another one already has the same word. */
export function fillEntry(entries: CustomWord[], word: StreamedWord): CustomWord[] {
  const { vocab, _tempId } = word
  if (hasWord(entries, word)) return entries.filter((entry) => entry._tempId !== _tempId)
  return entries.map((entry) => (entry._tempId === _tempId ? { ...entry, vocab } : entry))
}
