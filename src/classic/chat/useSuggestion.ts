import { useState } from 'react'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { captureWarning } from '@/core/report'
import { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'
import { countSpokenTurns, useTranscriptStore } from '../transcript/useTranscriptStore'

const TURNS_READ = 3

type Suggestion = {
  /** Number of learner turns when the suggestion was requested. The suggestion disappears when this number grows. */
  turn: number
  /** Undefined while the suggestion is loading. */
  text?: string
}

/** Fetches a suggestion for the learner's next answer on request. */
export function useSuggestion() {
  const [suggestion, setSuggestion] = useState<Suggestion>()
  const turn = useTranscriptStore(countSpokenTurns)
  const zoom = useGatedZoomAnimation()

  async function request({ randomize }: { randomize: boolean }) {
    const asked = { turn }
    // Animate only the card's appearance, not another suggestion in the same card.
    if (suggestion?.turn !== turn) zoom.trigger()
    setSuggestion(asked)
    // Ignores the response if the learner has closed the card or requested another suggestion.
    const settle = (answer?: Suggestion) => setSuggestion((now) => (now === asked ? answer : now))
    const conversationHistory = useTranscriptStore
      .getState()
      .transcript.slice(-TURNS_READ)
      .map(({ role, transcript = '' }) => ({ role, message: transcript }))
    try {
      settle({ turn, text: await fetchResponseSuggestion({ conversationHistory, randomize }) })
    } catch (error) {
      captureWarning('[Chat] response suggestion error', error)
      settle()
    }
  }

  return {
    current: suggestion?.turn === turn ? suggestion : undefined,
    zoom,
    request,
    dismiss() {
      zoom.trigger()
      setSuggestion(undefined)
    },
  }
}
