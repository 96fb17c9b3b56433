import { awakeNow } from './awakeNow'
import { useLiveTranscriptStore } from './useLiveTranscriptStore'

/**
 * Returns the length of the talk so far in seconds, and the number of learner turns. `startedAt` is from `awakeNow`.
 */
export function measureTalk(startedAt: number) {
  return {
    duration: Math.max(0, Math.round((awakeNow() - startedAt) / 1000)),
    spokenTurns: useLiveTranscriptStore.getState().messages.filter(({ role }) => role === 'user').length,
  }
}
export type TalkMeasure = ReturnType<typeof measureTalk>
