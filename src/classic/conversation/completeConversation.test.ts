/*
 * Checks which streak the results screen gets before, during and after the counting of a
 * conversation, for both entry points.
 */
import { renderHook } from '@testing-library/react'
import { act } from 'react'
import { countPractice } from '@/core/stores/countPractice'
import { completeConversation, useNewStreak } from './completeConversation'
import type { ConversationResult } from './conversationOptions'

jest.mock('@/core/stores/countPractice')

it('celebrates a longer streak only right after the conversation', async () => {
  const result = { session: { language: 'Spanish' }, duration: 60, spokenTurns: 3 } as ConversationResult
  const streaks = renderHook(() => [useNewStreak('live'), useNewStreak('history')]).result
  // Resolved by hand, so the test can look at the state while the count is still pending.
  const counting = Promise.withResolvers<number>()
  jest.mocked(countPractice).mockReturnValue(counting.promise)
  expect(streaks.current).toEqual([null, null])
  act(() => void completeConversation('lesson', result))
  // Undefined means that counting is in progress. The history stays at null throughout.
  expect(streaks.current).toEqual([undefined, null])
  await act(async () => counting.resolve(6))
  expect(streaks.current).toEqual([6, null])
})
