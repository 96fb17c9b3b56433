/*
 * Runs the hook against a fake conversation and checks how often the room is left and what
 * `onClose` receives. `openTalk` renders the hook and begins a talk, and each test then ends it by
 * a call, a tutor message or an unmount.
 */
import { act, renderHook } from '@testing-library/react'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { HomeStage } from './useHomeStage'
import { useStageConversation } from './useStageConversation'

function openTalk() {
  const { conv, events, wrapper } = fakeConversation({ status: 'LISTENING' })
  const stage = { conv, phase: 'home', goHome: async () => {} } as unknown as HomeStage
  const rules = { create: jest.fn(), connect: jest.fn(), getAnalyticsProperties: () => ({}), onClose: jest.fn() }
  const talk = renderHook(() => useStageConversation(stage, { kind: 'free_chat', ...rules }), { wrapper })
  act(() => talk.result.current.begin({}, () => {}))
  return { ...talk, conv, rules, tutorSends: events.onDataMessage }
}

type Talk = ReturnType<typeof openTalk>

// The number is the expected count of `onClose` calls. It is 0 for the unmount, because that path
// goes through `endInPlace`, which skips the rules.
it.each<[string, (talk: Talk) => void, number]>([
  ['the learner closes the conversation', ({ result }) => result.current.close(), 1],
  ['the tutor leaves', ({ tutorSends }) => tutorSends('conversation_ended', undefined), 1],
  ['the stage unmounts', ({ unmount }) => unmount(), 0],
])('leaves the room when %s', async (_, happens, closes) => {
  const talk = openTalk()
  expect(talk.conv.endAndLeaveRoom).not.toHaveBeenCalled()
  await act(async () => happens(talk))
  expect(talk.conv.endAndLeaveRoom).toHaveBeenCalledTimes(1)
  expect(talk.rules.onClose).toHaveBeenCalledTimes(closes)
})

it('ends as "done" if the tutor reports this and leaves while it is still speaking', async () => {
  const { conv, rules, rerender, tutorSends } = openTalk()
  // While the status isn't "LISTENING", the reaction to `router_done` waits. Only `isDone` is set,
  // and `finish` then turns "closed" into "done".
  Object.assign(conv, { status: 'AI_RESPONDING' })
  rerender()
  await act(async () => {
    tutorSends('router_done', { mode: 'free_chat', reason: 'goodbye', applied: false })
    tutorSends('conversation_ended', undefined)
  })
  expect(rules.onClose.mock.calls).toEqual([[expect.anything(), 'done']])
})
