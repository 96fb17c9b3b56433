import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { countPractice } from '@/core/stores/countPractice'
import type { ConversationResult } from './ClassicConversation'

/** Counts a conversation as the day's practice. Gives the new streak if it grew, and never fails. */
export async function completeConversation(
  type: 'session' | 'lesson' | 'roleplay',
  { session, duration, spokenTurns }: ConversationResult,
) {
  if (!session) return undefined
  const { language, objectiveId } = session
  const newStreak = await countPractice({ type, language, duration, practiceData: { spokenTurns } })
  void invalidateAfterConversationEnd({ objectiveId })
  return newStreak
}
