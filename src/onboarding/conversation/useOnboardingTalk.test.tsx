import { act, renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { fakeConversation } from '@/stage/testing/fakeConversation'
import { useOnboardingTalk } from './useOnboardingTalk'

it('asks the tutor once to begin, and leaves its room when the talk is over', async () => {
  useUserOnboardingData.setState({ selectedLanguage: 'French' })
  const { conv, events, wrapper } = fakeConversation()
  const options = { variant: 'new_onboarding' as const, onStage() {}, onDone() {}, onFailure() {} }
  const { rerender } = renderHook((active: boolean) => useOnboardingTalk({ ...options, active }), {
    initialProps: true,
    wrapper,
  })
  await act(async () => {
    events.onConnected({})
    events.onConnected({}) // back from a lost room
  })
  expect(conv.sendData.mock.calls).toEqual([['start_onboarding_conversation']])
  rerender(false)
  expect(conv.endAtOnce).toHaveBeenCalledTimes(1)
})
