import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import type { ClassicConversationType, ConversationResult } from './ClassicConversation'

/** Counts a conversation as today's practice. Resolves with the new streak if it has grown, and never rejects. */
export async function completeConversation(type: ClassicConversationType, result: ConversationResult) {
  const practice = getPracticeToCount(type, result)
  if (!practice) return undefined
  const newStreak = await countPractice(practice)
  void invalidateAfterConversationEnd({ objectiveId: result.session?.objectiveId })
  return newStreak
}

/** Returns undefined if the tutor never joined. */
export function getPracticeToCount(
  type: ClassicConversationType,
  { session, duration, spokenTurns }: Omit<ConversationResult, 'tutorWasVisible'>,
): PracticeToCount | undefined {
  return session ? { type, language: session.language, duration, practiceData: { spokenTurns } } : undefined
}
