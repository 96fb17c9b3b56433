import { useEffect, useRef, useState } from 'react'
import type { Voice } from '@/core/constants'
import type { ConversationApi } from '@/voice/ConversationApi'
import { streamExplanation } from '@/voice/streamExplanation'

export type Explanation = {
  /** The tutor's message that is being explained. */
  reply: { text: string; language: string; voice: Voice }
  text: string
  failed: boolean
}

/** Requests an explanation of the tutor's last message. Its text grows while it arrives. */
export function useExplanation(conv: ConversationApi) {
  const [explanation, setExplanation] = useState<Explanation>()
  const stop = useRef(() => {})
  useEffect(() => () => stop.current(), [])

  return {
    explanation,
    request() {
      stop.current()
      const { requestId, prevResponse } = conv.requestExplain()
      const reply = { text: prevResponse, language: conv.promptLanguage, voice: conv.promptVoice }
      setExplanation({ reply, text: '', failed: false })
      stop.current = streamExplanation(conv.livekit.onData, requestId, {
        onText: (piece) => setExplanation((shown) => shown && { ...shown, text: shown.text + piece }),
        onFailure: () => setExplanation((shown) => shown && { ...shown, failed: true }),
      })
    },
    drop() {
      stop.current()
      setExplanation(undefined)
    },
  }
}
