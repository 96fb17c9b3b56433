import type { ConversationClient } from '@/core/api/conversations'
import { getClientCapabilities, getDeviceInfo } from '@/core/device'
import type { ConversationApi } from './ConversationApi'

type Conversation = {
  /** Makes the conversation, once the microphone may be used. */
  create: (client: Required<ConversationClient>) => Promise<{ id: number; token: string }>
  /** Gives a new key to its room, for a learner who has lost it. */
  connect: (id: number, client: Required<ConversationClient>) => Promise<{ token: string }>
  /** The learner may have left by now. */
  onCreated?: (id: number) => void
}

/** Has a conversation made, and takes the learner into its room. Begin it first. */
export function joinConversation(
  { connectWithToken }: Pick<ConversationApi, 'connectWithToken'>,
  { create, connect, onCreated }: Conversation,
) {
  const client = { deviceInfo: JSON.stringify(getDeviceInfo()), clientCapabilities: getClientCapabilities() }
  let id: number | undefined
  return connectWithToken(
    async () => {
      const created = await create(client)
      id = created.id
      onCreated?.(id)
      return created.token
    },
    async () => {
      if (id === undefined) throw new Error('[voice] There is no conversation yet to come back to')
      return (await connect(id, client)).token
    },
  )
}
