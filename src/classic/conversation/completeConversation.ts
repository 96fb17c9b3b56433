import { create } from 'zustand'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { countPractice, type PracticeToCount } from '@/core/stores/countPractice'
import type { ClassicConversationMode, ConversationResult } from './conversationOptions'

/**
 * The new streak after the last conversation: undefined while the server is counting the conversation, and null if the
 * streak has not grown.
 */
const useLastNewStreak = create<{ newStreak: number | null | undefined }>(() => ({ newStreak: null }))

/** Returns the new streak for the results of a conversation, but not when they are opened from the history. */
export const useNewStreak = (entryPoint: 'live' | 'history') =>
  useLastNewStreak(({ newStreak }) => (entryPoint === 'live' ? newStreak : null))

/** Counts a conversation as today's practice. Never rejects. Don't wait for it before you open the results. */
export async function completeConversation(mode: ClassicConversationMode, result: ConversationResult) {
  const practice = getPracticeToCount(mode, result)
  if (!practice) return
  useLastNewStreak.setState({ newStreak: undefined })
  const newStreak = await countPractice(practice)
  useLastNewStreak.setState({ newStreak: newStreak ?? null })
  void invalidateAfterConversationEnd({ objectiveId: result.session?.objectiveId })
}

/** Returns undefined if the tutor never joined. */
export function getPracticeToCount(
  mode: ClassicConversationMode,
  { session, duration, spokenTurns }: Omit<ConversationResult, 'tutorWasVisible'>,
): PracticeToCount | undefined {
  return session ? { type: mode, language: session.language, duration, practiceData: { spokenTurns } } : undefined
}
