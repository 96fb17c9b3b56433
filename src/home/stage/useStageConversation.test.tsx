import { act, renderHook } from '@testing-library/react'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { HomeStage } from './useHomeStage'
import { useStageConversation } from './useStageConversation'

it.each(['closed', 'signed out of'])('leaves the room of a talk that is %s', async (how) => {
  const { conv, wrapper } = fakeConversation()
  const stage = { conv, phase: 'home', goHome: async () => {} } as unknown as HomeStage
  const rules = { kind: 'session' as const, create: jest.fn(), connect: jest.fn(), describe: () => ({}), onClose() {} }
  const { result, unmount } = renderHook(() => useStageConversation(stage, rules), { wrapper })
  act(() => result.current.begin({}, () => {}))
  expect(conv.endAtOnce).not.toHaveBeenCalled()

  await act(async () => (how === 'closed' ? result.current.close() : unmount()))
  expect(conv.endAtOnce).toHaveBeenCalledTimes(1)
})
