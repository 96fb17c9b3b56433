import type { ConversationEntry } from '@/core/records/conversation'
import type { LiveTranscriptMessage } from '@/voice/tutor/useLiveTranscriptStore'

export type SpokenEntry = ConversationEntry & { transcript: string }

/** False for messages without text, which the server can contain. */
export const hasWords = (entry: ConversationEntry): entry is SpokenEntry => Boolean(entry.transcript)

/** Returns a message of a stored transcript in the form of a live one. */
export function toMessage(
  { role, transcript = '', feedback }: ConversationEntry,
  index: number,
): LiveTranscriptMessage {
  const id = `msg-${index}` // the server may use an id twice
  return { id, role: role === 'assistant' ? 'brimo' : 'user', text: transcript, isFinal: true, feedback }
}
