import { useState } from 'react'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { captureWarning } from '@/core/report'
import { getLastTurns, measureTalk } from '@/voice/measureTalk'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'

type Suggestion = {
  /** Number of learner turns when the suggestion was requested. The suggestion disappears when this number grows. */
  turn: number
  /** Undefined while the suggestion is loading. */
  text?: string
}

/** Fetches a suggestion for the learner's next answer on request. */
export function useSuggestion() {
  const [suggestion, setSuggestion] = useState<Suggestion>()
  const turn = useLiveTranscriptStore(() => measureTalk().spokenTurns)
  const zoom = useGatedZoomAnimation()
  const current = suggestion?.turn === turn ? suggestion : undefined

  async function request({ randomize }: { randomize: boolean }) {
    const pending = { turn }
    // Animate only the card's appearance, not another suggestion in the same card.
    if (!current) zoom.trigger()
    setSuggestion(pending)
    // Ignores the response if the learner has closed the card or requested another suggestion.
    const finishRequest = (result?: Suggestion) => setSuggestion((latest) => (latest === pending ? result : latest))
    try {
      finishRequest({ turn, text: await fetchResponseSuggestion({ conversationHistory: getLastTurns(), randomize }) })
    } catch (error) {
      captureWarning('[Chat] response suggestion error', error)
      finishRequest() // closes the card
    }
  }

  return {
    current,
    zoom,
    request,
    dismiss() {
      zoom.trigger()
      setSuggestion(undefined)
    },
  }
}
