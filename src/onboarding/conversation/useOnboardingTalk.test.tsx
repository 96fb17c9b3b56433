import { act, renderHook } from '@testing-library/react'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { createConversationHandlers } from '@/stage/conversation/conversationHandlers'
import { type ConversationContext, ConversationContextValue } from '@/stage/conversation/useConversationContext'
import { useOnboardingTalk } from './useOnboardingTalk'

it('asks the tutor once to begin, and leaves its room when the talk is over', async () => {
  const { events, registry } = createConversationHandlers()
  const names = ['beginConversation', 'sendData', 'endAtOnce']
  const conv = Object.fromEntries(names.map((name) => [name, jest.fn()]))
  const context = { conv: { ...conv, connectWithToken: async () => {} }, ...registry }
  useUserOnboardingData.setState({ selectedLanguage: 'French' })
  const { rerender } = renderHook(
    (active: boolean) =>
      useOnboardingTalk({ variant: 'new_onboarding', active, onStage() {}, onDone() {}, onFailure() {} }),
    {
      initialProps: true,
      wrapper: ({ children }) => (
        <ConversationContextValue value={context as unknown as ConversationContext}>
          {children}
        </ConversationContextValue>
      ),
    },
  )
  await act(async () => {
    events.onConnected({})
    events.onConnected({}) // back from a lost room
  })
  expect(conv.sendData?.mock.calls).toEqual([['start_onboarding_conversation']])
  rerender(false)
  expect(conv.endAtOnce).toHaveBeenCalledTimes(1)
})
