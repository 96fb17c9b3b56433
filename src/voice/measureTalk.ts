import { awakeNow } from './awakeNow'
import { useLiveTranscriptStore } from './useLiveTranscriptStore'

/** How long the learner has talked, in seconds, and how many times it was their turn. */
export function measureTalk(startedAt: number) {
  return {
    duration: Math.max(0, Math.round((awakeNow() - startedAt) / 1000)),
    spokenTurns: useLiveTranscriptStore.getState().messages.filter(({ role }) => role === 'user').length,
  }
}
export type TalkMeasure = ReturnType<typeof measureTalk>
