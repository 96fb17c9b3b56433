/*
 * Types for the parts of a transcript: what holds for the whole conversation, and what a single
 * message needs in addition.
 */
import type { ConvoType, Voice } from '@/core/constants'
import type { LiveTranscriptMessage } from '@/voice/tutor/useLiveTranscriptStore'
import type { Segments } from '@/words/tokenizeWords'

export type TranscriptProps = {
  convoId: number
  mode: ConvoType
  language: string
  voice: Voice
}

export type MessageProps = TranscriptProps & {
  message: LiveTranscriptMessage
  /**
   * Can return undefined, so a message must also be able to show text without segments.
   */
  lookupSegments: (text: string) => Segments | undefined
  addGreyBorder: boolean
}
