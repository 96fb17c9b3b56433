import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { segmentKey } from '@/core/words'
import { useSegmentsBatch } from '@/words/useSegments'
import type { TranscriptProps } from './MessageProps'
import { TutorMessage } from './TutorMessage'
import { UserMessage } from './UserMessage'
import { useTranscriptStore } from './useTranscriptStore'

const NO_ENTRIES: ReturnType<typeof useTranscriptStore.getState>['transcript'] = []

/** Shows the whole conversation in `useTranscriptStore`. Set `addGreyBorder` on a white background. */
export function TranscriptContent({
  addGreyBorder = false,
  ...conversation
}: TranscriptProps & { addGreyBorder?: boolean }) {
  // Rendering a long transcript takes time. Defer it, so that the rest of the screen appears first.
  const transcript = useDeferredValue(
    useTranscriptStore((store) => store.transcript),
    NO_ENTRIES,
  )
  const texts = transcript.flatMap(({ transcript: text, feedback }) => [text ?? '', feedback?.improved_response ?? ''])
  const segments = useSegmentsBatch(texts, conversation.language)
  const lookupSegments = (text: string) => segments?.get(segmentKey(text))
  return (
    <View style={styles.turns}>
      {transcript.map((entry, index) => {
        const Message = entry.role === 'user' ? UserMessage : TutorMessage
        return (
          <Message
            // biome-ignore lint/suspicious/noArrayIndexKey: new turns are only added at the end
            key={`${entry.role}-${index}`}
            entry={entry}
            onChange={(changes) => useTranscriptStore.getState().updateTranscriptEntryByIndex(index, changes)}
            lookupSegments={lookupSegments}
            addGreyBorder={addGreyBorder}
            {...conversation}
          />
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({ turns: { gap: 20, width: '100%' } })
