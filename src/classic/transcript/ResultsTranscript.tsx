/*
 * Puts a stored transcript under a labelled divider on a results page. The entries are converted
 * with `toMessage`, so that `TranscriptContent` gets them in its own message format.
 */
import { toMessage } from '@/conversations/history/transcriptRows'
import type { Voice } from '@/core/constants'
import type { ConversationEntry } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { LabeledDivider } from '../controls/LabeledDivider'
import { TranscriptContent } from './TranscriptContent'

type Props = {
  id: number
  /**
   * Also part of the text key for the divider, so each mode here needs its own `review` text.
   */
  mode: 'lesson' | 'roleplay' | 'session'
  results: { transcript: ConversationEntry[] | null; language: string; voice: Voice }
}

/** The transcript at the end of a conversation's results. */
export function ResultsTranscript({ id, mode, results: { transcript, language, voice } }: Props) {
  const { t } = useLocalization()
  // Covers both null and an empty list, so the divider never appears without messages below it.
  if (!transcript?.length) return null
  return (
    <>
      <LabeledDivider label={t(`speak.${mode}.review`)} />
      <TranscriptContent
        messages={transcript.map(toMessage)}
        convoId={id}
        mode={mode}
        language={language}
        voice={voice}
        addGreyBorder
      />
    </>
  )
}
