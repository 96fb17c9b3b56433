import { act, renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import { useOnboardingTalk } from './useOnboardingTalk'

it('starts the conversation only once, and leaves the room when it is over', async () => {
  useUserOnboardingData.setState({ selectedLanguage: 'French' })
  const { conv, events, wrapper } = fakeConversation()
  const options = { variant: 'new_onboarding' as const, onStage() {}, onDone() {}, onFailure() {} }
  const { rerender } = renderHook((active: boolean) => useOnboardingTalk({ ...options, active }), {
    initialProps: true,
    wrapper,
  })
  await act(async () => {
    events.onDataMessage('session_initialized', {})
    events.onDataMessage('session_initialized', {}) // after a reconnect
  })
  expect(conv.sendData.mock.calls).toEqual([['start_onboarding_conversation']])
  rerender(false)
  expect(conv.endAndLeaveRoom).toHaveBeenCalledTimes(1)
})

it.each([
  ['continues with the answers so far', true],
  ['fails without any answers', false],
])('%s if the tutor leaves in the middle of a sentence', async (_, knowsEnough) => {
  useUserOnboardingData.setState({ selectedLanguage: 'French' })
  const { conv, events, wrapper } = fakeConversation({ status: 'AI_RESPONDING' })
  const [onDone, onFailure] = [jest.fn(), jest.fn()]
  const options = { variant: 'new_onboarding' as const, onStage() {}, onDone, onFailure }
  const { rerender } = renderHook((active: boolean) => useOnboardingTalk({ ...options, active }), {
    initialProps: true,
    wrapper,
  })
  await act(async () => {
    if (knowsEnough) events.onDataMessage('router_done', { mode: 'onboarding', reason: 'complete', applied: false })
    events.onDataMessage('conversation_ended', undefined)
  })
  Object.assign(conv, { status: 'LISTENING' }) // the tutor is silent now
  rerender(false)
  expect([onDone.mock.calls.length, onFailure.mock.calls.length]).toEqual(knowsEnough ? [1, 0] : [0, 1])
})
