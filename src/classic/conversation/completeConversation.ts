import { create } from 'zustand'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import type { ClassicConversationMode, ConversationResult } from './conversationOptions'

/** The last conversation that was counted. */
const useCountedPractice = create<{ practice?: PracticeToCount; newStreak: number | null | undefined }>(() => ({
  newStreak: null,
}))

/**
 * Returns the new streak for the results of a conversation: undefined while the server is counting the conversation,
 * and null if the streak has not grown.
 */
export const useNewStreak = (entryPoint: 'live' | 'history') =>
  useCountedPractice(({ newStreak }) => (entryPoint === 'live' ? newStreak : null))

/** Counts a conversation as today's practice. Never rejects. Don't wait for it before you open the results. */
export async function completeConversation(mode: ClassicConversationMode, result: ConversationResult) {
  const practice = getPracticeToCount(mode, result)
  if (!practice) return
  useCountedPractice.setState({ practice, newStreak: undefined })
  const newStreak = (await countPractice(practice)) ?? null
  // By now, the learner may have finished another conversation.
  if (useCountedPractice.getState().practice === practice) useCountedPractice.setState({ newStreak })
  void invalidateAfterConversationEnd({ objectiveId: result.session?.objectiveId })
}

/** Returns undefined if the tutor never joined. */
export function getPracticeToCount(
  mode: ClassicConversationMode,
  { session, duration, spokenTurns }: Omit<ConversationResult, 'tutorWasVisible'>,
): PracticeToCount | undefined {
  return session ? { type: mode, language: session.language, duration, practiceData: { spokenTurns } } : undefined
}
