import { useState } from 'react'
import { fetchResponseSuggestion } from '@/core/api/conversations'
import { captureWarning } from '@/core/report'
import { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'
import { countSpokenTurns, useTranscriptStore } from '../transcript/useTranscriptStore'

const TURNS_READ = 3

type Suggestion = {
  /** It belongs to this turn of the learner. */
  turn: number
  /** Absent while it is on its way. */
  text?: string
}

/** An idea for how the learner could answer, on request. */
export function useSuggestion() {
  const [suggestion, setSuggestion] = useState<Suggestion>()
  const turn = useTranscriptStore(countSpokenTurns)
  const zoom = useGatedZoomAnimation()

  async function request({ randomize }: { randomize: boolean }) {
    const asked = { turn }
    // Another idea takes the place of the one that is shown.
    if (suggestion?.turn !== turn) zoom.trigger()
    setSuggestion(asked)
    // The learner may have put the card away, or asked again.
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
