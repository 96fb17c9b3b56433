/*
 * Drives the talk hook by hand through a fake conversation, whose status, data messages and
 * transcript the tests change between renders. The first test follows the start message across a
 * lost connection, and the second ends the conversation early and counts the callbacks. Changing
 * `conv` in place doesn't make React render, so a rerender follows each change of status.
 */
import { act, renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import type { ConversationStatus } from '@/voice/turns/conversationPhase'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useOnboardingTalk } from './useOnboardingTalk'

it('asks the tutor to start until it has spoken, and leaves the room when the conversation is over', async () => {
  useUserOnboardingData.setState({ selectedLanguage: 'French' })
  const { conv, wrapper } = fakeConversation({ status: 'CONNECTING' })
  const options = { variant: 'new_onboarding' as const, onStage() {}, onDone() {}, onFailure() {} }
  const { rerender } = renderHook((active: boolean) => useOnboardingTalk({ ...options, active }), {
    initialProps: true,
    wrapper,
  })
  function goThrough(...statuses: ConversationStatus[]) {
    for (const status of statuses) {
      Object.assign(conv, { status })
      rerender(true)
    }
  }
  // The hook sends when the tutor begins to wait: at AI_RESPONDING, and again at AI_PROCESSING,
  // because RECONNECTING came between. LISTENING changes nothing, which leaves two calls.
  goThrough('AI_RESPONDING', 'RECONNECTING', 'AI_PROCESSING', 'LISTENING')
  const start = ['start_onboarding_conversation']
  expect(conv.sendData.mock.calls).toEqual([start, start])
  const greeting = { id: '1', role: 'brimo', isFinal: true, text: 'Hello!' } as const
  act(() => useLiveTranscriptStore.getState().appendOrReplace(greeting))
  // The greeting is now in the transcript, so the same loss of connection must not add a third
  // message.
  goThrough('AI_RESPONDING', 'RECONNECTING', 'AI_PROCESSING')
  expect(conv.sendData).toHaveBeenCalledTimes(2)

  rerender(false)
  expect(conv.endAndLeaveRoom).toHaveBeenCalledTimes(1)
})

it.each([
  ['continues with the answers so far', true],
  ['fails without any answers', false],
])('%s if the tutor leaves in the middle of a sentence', async (_, knowsEnough) => {
  // Without a language, connecting would fail and call `onFailure`, which would spoil the counts
  // below.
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
  // Silence releases the callback that `router_done` deferred. The hook is inactive in the same
  // render, so `onDone` isn't called twice.
  Object.assign(conv, { status: 'LISTENING' }) // the tutor is silent now
  rerender(false)
  expect([onDone.mock.calls.length, onFailure.mock.calls.length]).toEqual(knowsEnough ? [1, 0] : [0, 1])
})
