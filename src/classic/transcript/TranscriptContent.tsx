/*
 * Renders a conversation as a column of messages and looks up the word segments of all of them in
 * one batch. The deferred list feeds both the batch and the rows, so the two belong to the same
 * state. Rows get a lookup function and fetch nothing here themselves.
 */
import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { segmentKey } from '@/core/words'
import type { LiveTranscriptMessage } from '@/voice/tutor/useLiveTranscriptStore'
import { useSegmentsBatch } from '@/words/useSegments'
import type { TranscriptProps } from './MessageProps'
import { TutorMessage } from './TutorMessage'
import { UserMessage } from './UserMessage'

type Props = TranscriptProps & { messages: LiveTranscriptMessage[]; addGreyBorder?: boolean }

/** Shows a whole conversation. Set `addGreyBorder` on a white background. */
export function TranscriptContent({ messages, addGreyBorder = false, ...conversation }: Props) {
  // Rendering a long transcript takes time. Defer it, so that the rest of the screen appears first.
  const shownMessages = useDeferredValue(messages, [])
  // Without feedback, a message adds an empty string as its second text, so two messages always
  // give four texts.
  const texts = shownMessages.flatMap(({ text, feedback }) => [text, feedback?.improved_response ?? ''])
  const segments = useSegmentsBatch(texts, conversation.language)
  // Gives undefined for every text while there is no batch result.
  const lookupSegments = (text: string) => segments?.get(segmentKey(text))
  return (
    <View style={styles.turns}>
      {shownMessages.map((message) => {
        const Message = message.role === 'user' ? UserMessage : TutorMessage
        return (
          <Message
            key={message.id}
            message={message}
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
