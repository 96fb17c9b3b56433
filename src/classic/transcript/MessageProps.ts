import type { ConvoType, Voice } from '@/core/constants'
import type { ConversationEntry } from '@/core/records/conversation'
import type { Segments } from '@/words/tokenizeWords'

export type TranscriptProps = {
  convoId: number
  mode: ConvoType
  language: string
  voice: Voice
}

export type MessageProps = TranscriptProps & {
  entry: ConversationEntry
  /** Changes the entry in `useTranscriptStore`, which remembers open explanations while the transcript is closed. */
  onChange: (changes: Partial<ConversationEntry>) => void
  lookupSegments: (text: string) => Segments | undefined
  addGreyBorder: boolean
}
