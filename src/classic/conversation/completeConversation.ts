import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import type { ClassicConversationType, ConversationResult } from './ClassicConversation'

/** Counts a conversation as the day's practice. Gives the new streak if it grew, and never fails. */
export async function completeConversation(type: ClassicConversationType, result: ConversationResult) {
  const practice = practiceOf(type, result)
  if (!practice) return undefined
  const newStreak = await countPractice(practice)
  void invalidateAfterConversationEnd({ objectiveId: result.session?.objectiveId })
  return newStreak
}

/** Nothing when the tutor never came. */
export function practiceOf(
  type: ClassicConversationType,
  { session, duration, spokenTurns }: Omit<ConversationResult, 'tutorWasVisible'>,
): PracticeToCount | undefined {
  return session ? { type, language: session.language, duration, practiceData: { spokenTurns } } : undefined
}
