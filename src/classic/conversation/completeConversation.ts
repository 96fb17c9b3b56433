import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { getTimeZone } from '@/core/time'
import type { ConversationResult } from './ClassicConversation'

/** Counts a conversation as the day's practice. Gives the new streak if it grew, and never fails. */
export async function completeConversation(
  type: 'session' | 'lesson' | 'roleplay',
  { session, duration, spokenTurns }: ConversationResult,
) {
  if (!session) return undefined
  const { newStreak, streakIncreased } = await useUserStreakStore.getState().completePractice({
    type,
    language: session.language,
    duration,
    timezone: getTimeZone(),
    practiceData: { spokenTurns },
  })
  void invalidateAfterConversationEnd({ objectiveId: session.objectiveId })
  return streakIncreased ? newStreak : undefined
}
