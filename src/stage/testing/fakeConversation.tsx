import type { PropsWithChildren } from 'react'
import type { ConversationApi } from '@/voice/ConversationApi'
import { createConversationHandlers } from '../conversation/conversationHandlers'
import { ConversationContextValue } from '../conversation/useConversationContext'

/** The conversation that all screens share. Its engine only notes what it is asked to do, beside what is `given`. */
export function fakeConversation(given: object = {}) {
  const { events, registry } = createConversationHandlers()
  const conv = new Proxy(given as jest.Mocked<ConversationApi>, {
    get: (engine, name: keyof ConversationApi) => (engine[name] ??= jest.fn() as never),
  })
  const wrapper = ({ children }: PropsWithChildren) => (
    <ConversationContextValue value={{ conv, ...registry }}>{children}</ConversationContextValue>
  )
  return { conv, events, wrapper }
}
