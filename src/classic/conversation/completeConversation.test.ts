import { renderHook } from '@testing-library/react'
import { act } from 'react'
import { countPractice } from '@/core/stores/countPractice'
import { completeConversation, useNewStreak } from './completeConversation'
import type { ConversationResult } from './conversationOptions'

jest.mock('@/core/stores/countPractice')

it('gives the new streak only to the results of the last conversation', async () => {
  const result = { session: { language: 'Spanish' }, duration: 60, spokenTurns: 3 } as ConversationResult
  const streaks = renderHook(() => [useNewStreak('live'), useNewStreak('history')]).result
  const answers: ((newStreak?: number) => void)[] = []
  jest.mocked(countPractice).mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  expect(streaks.current).toEqual([null, null])

  act(() => void completeConversation('lesson', result))
  act(() => void completeConversation('roleplay', result))
  await act(async () => answers[0]?.(6))
  expect(streaks.current).toEqual([undefined, null])
  await act(async () => answers[1]?.(7))
  expect(streaks.current).toEqual([7, null])
})
