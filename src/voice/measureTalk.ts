import { PracticeSchema } from '@/core/records/user'
import type { PracticeToCount } from '@/core/stores/countPractice'
import { awakeNow } from './awakeNow'
import { useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'

const TURNS_FOR_A_SUGGESTION = 3

/** Returns the length of the current talk so far in seconds, and the number of learner turns. */
export function measureTalk() {
  const { startedAt, messages } = useLiveTranscriptStore.getState()
  return {
    duration: Math.max(0, Math.round((awakeNow() - startedAt) / 1000)),
    spokenTurns: messages.filter(({ role }) => role === 'user').length,
  }
}
export type TalkMeasure = ReturnType<typeof measureTalk>

/** Returns the end of the current talk in the form in which the server needs it to suggest an answer. */
export function getLastTurns() {
  const turns = useLiveTranscriptStore.getState().messages.slice(-TURNS_FOR_A_SUGGESTION)
  return turns.map(({ role, text }) => ({
    role: role === 'brimo' ? ('assistant' as const) : ('user' as const),
    message: text,
  }))
}

/** Returns what the current talk counts for, or undefined if the learner has not spoken, or it is no practice. */
export function getTalkPractice(): PracticeToCount | undefined {
  const { duration, spokenTurns } = measureTalk()
  const type = PracticeSchema.shape.type.safeParse(useLiveTranscriptStore.getState().context?.mode).data
  return type && spokenTurns > 0 ? { type, duration, practiceData: { spokenTurns } } : undefined
}
