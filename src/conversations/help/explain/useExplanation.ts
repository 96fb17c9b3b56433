/*
 * Holds the state of one streamed explanation. `request` asks the conversation for an explanation,
 * shows it with an empty text at once, and appends the parts that the stream delivers for that
 * request id. `cancel` stops the stream and clears the state.
 */
import { useEffect, useRef, useState } from 'react'
import type { Voice } from '@/core/constants'
import type { ConversationApi } from '@/voice/ConversationApi'
import { streamExplanation } from '@/voice/socket/streamExplanation'

export type Explanation = {
  /** The tutor's message that is being explained. */
  reply: { text: string; language: string; voice: Voice }
  text: string
  failed: boolean
}

/** Requests an explanation of the tutor's last message. Its text grows while it arrives. */
export function useExplanation(conv: ConversationApi) {
  const [explanation, setExplanation] = useState<Explanation>()
  const stopStreaming = useRef(() => {})
  // Reads the ref at unmount, so that it stops the stream running then, not the empty function of
  // the first render.
  useEffect(() => () => stopStreaming.current(), [])

  return {
    explanation,
    request() {
      // Stops an earlier stream first, as its parts would otherwise be appended to the new
      // explanation.
      stopStreaming.current()
      const { requestId, prevResponse } = conv.requestExplain()
      const reply = { text: prevResponse, language: conv.promptLanguage, voice: conv.promptVoice }
      setExplanation({ reply, text: '', failed: false })
      stopStreaming.current = streamExplanation(conv.livekit.onData, requestId, {
        // `shown &&` keeps a late part from bringing back an explanation that was cancelled.
        onText: (nextPart) => setExplanation((shown) => shown && { ...shown, text: shown.text + nextPart }),
        onFailure: () => setExplanation((shown) => shown && { ...shown, failed: true }),
      })
    },
    cancel() {
      stopStreaming.current()
      setExplanation(undefined)
    },
  }
}
