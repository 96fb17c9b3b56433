import { useEffect, useRef, useState } from 'react'
import type { Voice } from '@/core/constants'
import type { ConversationApi } from '@/voice/ConversationApi'
import { streamExplanation } from '@/voice/streamExplanation'

export type Explanation = {
  /** What the tutor explains, and how it said it. */
  reply: { text: string; language: string; voice: Voice }
  text: string
  failed: boolean
}

/** The tutor's explanation of its last reply, growing while it is written. */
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
