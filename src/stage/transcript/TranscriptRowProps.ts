import type { EntryOrExitLayoutType } from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import type { LiveTranscriptMessage } from '@/voice/tutor/useLiveTranscriptStore'

export type TranscriptRowProps = {
  message: LiveTranscriptMessage
  language?: string
  voice?: Voice
  /** Stops the tutor before the text of a row is read aloud. */
  onCancelOngoingResponse?: () => void
  /** Lets the learner report the text. Without it, the row has no "more actions" button. */
  onReport?: (text: string) => void
  entering?: EntryOrExitLayoutType
}
