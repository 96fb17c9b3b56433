import { act, renderHook } from '@testing-library/react'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { HomeStage } from './useHomeStage'
import { useStageConversation } from './useStageConversation'

function openTalk() {
  const { conv, events, wrapper } = fakeConversation()
  const stage = { conv, phase: 'home', goHome: async () => {} } as unknown as HomeStage
  const rules = { create: jest.fn(), connect: jest.fn(), describe: () => ({}), onClose: jest.fn() }
  const { result, unmount } = renderHook(() => useStageConversation(stage, { kind: 'free_chat', ...rules }), {
    wrapper,
  })
  act(() => result.current.begin({}, () => {}))
  return { conv, rules, close: () => result.current.close(), leave: unmount, tutorSends: events.onDataMessage }
}

it.each(['closed', 'signed out of'])('leaves the room of a talk that is %s', async (how) => {
  const { conv, close, leave } = openTalk()
  expect(conv.endAtOnce).not.toHaveBeenCalled()
  await act(async () => (how === 'closed' ? close() : leave()))
  expect(conv.endAtOnce).toHaveBeenCalledTimes(1)
})

it('ends as done when the tutor has said so and leaves before it has finished speaking', async () => {
  const { rules, tutorSends } = openTalk()
  await act(async () => {
    tutorSends('router_done', { mode: 'free_chat', reason: 'goodbye', applied: false })
    tutorSends('conversation_ended', undefined)
  })
  expect(rules.onClose).toHaveBeenCalledWith(expect.anything(), 'done')
})
