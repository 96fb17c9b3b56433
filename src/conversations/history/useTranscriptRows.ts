/*
 * Joins the entries of a stored transcript with translations and romanizations kept in local
 * state. The actions change that state by row id, and each render merges it into new rows.
 */
import { useState } from 'react'
import type { ConversationEntry } from '@/core/records/conversation'
import type { TranscriptRowActions } from '@/stage/transcript/TranscriptMessageRow'
import type { LiveTranscriptMessage } from '@/voice/useLiveTranscriptStore'

type SupportingLines = Pick<
  LiveTranscriptMessage,
  'translation' | 'showTranslation' | 'romanization' | 'showRomanization'
>

/** Returns the messages of a stored transcript, and functions that add translations and romanizations to them. */
export function useTranscriptRows(entries: SpokenEntry[]) {
  // Keyed by row id, which is the entry's position. The entries must keep their order, or lines
  // would move to other messages.
  const [supportingLines, setSupportingLines] = useState<Record<string, SupportingLines>>({})

  // Merges the change into the known lines, so a new translation keeps the romanization. A row
  // without lines starts from `{}`, so its first toggle turns undefined into true.
  function changeLines(id: string, update: (known: SupportingLines) => SupportingLines) {
    setSupportingLines((all) => ({ ...all, [id]: { ...all[id], ...update(all[id] ?? {}) } }))
  }
  const actions: TranscriptRowActions = {
    setTranslation: (id, translation) => changeLines(id, () => ({ translation })),
    toggleTranslation: (id) => changeLines(id, (known) => ({ showTranslation: !known.showTranslation })),
    setRomanization: (id, romanization) => changeLines(id, () => ({ romanization })),
    toggleRomanization: (id) => changeLines(id, (known) => ({ showRomanization: !known.showRomanization })),
  }

  const rows = entries.map((entry, index): LiveTranscriptMessage => {
    const id = `msg-${index}` // the server may use an id twice
    const role = entry.role === 'assistant' ? 'brimo' : 'user'
    // A row without supporting lines has undefined here, and spreading that adds nothing.
    return { id, role, text: entry.transcript, isFinal: true, ...supportingLines[id] }
  })
  return { rows, actions }
}

export type SpokenEntry = ConversationEntry & { transcript: string }

/** False for messages without text, which the server can contain. */
export const hasWords = (entry: ConversationEntry): entry is SpokenEntry => Boolean(entry.transcript)
