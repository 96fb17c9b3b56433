import { act, renderHook } from '@testing-library/react'
import { createConversationHandlers } from '@/stage/conversation/conversationHandlers'
import { type ConversationContext, ConversationContextValue } from '@/stage/conversation/useConversationContext'
import type { HomeStage } from './useHomeStage'
import { useStageConversation } from './useStageConversation'

function openStage() {
  const { registry } = createConversationHandlers()
  const names = ['beginConversation', 'end', 'endAtOnce']
  const conv = Object.fromEntries(names.map((name) => [name, jest.fn()]))
  const context = { conv: { ...conv, connectWithToken: async () => {} }, ...registry } as unknown as ConversationContext
  const stage = { conv: context.conv, phase: 'home', goHome: async () => {} } as unknown as HomeStage
  const rules = { kind: 'session' as const, create: jest.fn(), connect: jest.fn(), describe: () => ({}), onClose() {} }
  const screen = renderHook(() => useStageConversation(stage, rules), {
    wrapper: ({ children }) => <ConversationContextValue value={context}>{children}</ConversationContextValue>,
  })
  act(() => screen.result.current.begin({}, () => {}))
  return { screen, conv }
}

it.each(['closed', 'signed out of'])('leaves the room of a talk that is %s', async (how) => {
  const { screen, conv } = openStage()
  await act(async () => (how === 'closed' ? screen.result.current.close() : screen.unmount()))
  expect(conv.endAtOnce).toHaveBeenCalledTimes(1)
})
