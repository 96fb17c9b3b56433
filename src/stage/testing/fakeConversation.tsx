/*
 * Builds a conversation for tests, together with a wrapper that provides it to the components
 * under test.
 */
import type { PropsWithChildren } from 'react'
import type { ConversationApi } from '@/voice/ConversationApi'
import { createConversationHandlers } from '../conversation/conversationHandlers'
import { ConversationContextValue } from '../conversation/useConversationContext'

/** Creates a conversation for tests. All its functions are mocks, except those in `given`. */
export function fakeConversation(given: object = {}) {
  const { events, registry } = createConversationHandlers()
  const conv = new Proxy(given as jest.Mocked<ConversationApi>, {
    // The first read of a missing name stores a mock in `given`, so later reads return the same
    // mock and its calls can be checked.
    get: (engine, name: keyof ConversationApi) => (engine[name] ??= jest.fn() as never),
  })
  const wrapper = ({ children }: PropsWithChildren) => (
    <ConversationContextValue value={{ conv, ...registry }}>{children}</ConversationContextValue>
  )
  return { conv, events, wrapper }
}
