import type { ConversationClient } from '@/core/api/conversations'
import { loadLater } from '@/platform/loadLater'
import type { ConversationApi } from './ConversationApi'

type Client = Required<ConversationClient>

/** How a conversation comes about. */
export type Joining = {
  /** Makes the conversation, once the microphone may be used. */
  create: (client: Client) => Promise<{ id: number; token: string }>
  /** Gives a new key to its room, for a learner who has lost it. */
  connect: (id: number, client: Client) => Promise<{ token: string }>
  /** The learner may have left by now. */
  onCreated?: (id: number) => void
}

/** Has a conversation made, and takes the learner into its room. Begin it first. */
export function joinConversation(
  { connectWithToken }: Pick<ConversationApi, 'connectWithToken'>,
  { create, connect, onCreated }: Joining,
) {
  let id: number | undefined
  return connectWithToken(
    async () => {
      const created = await create(await describeClient())
      id = created.id
      onCreated?.(id)
      return created.token
    },
    async () => {
      if (id === undefined) throw new Error('[voice] There is no conversation yet to come back to')
      return (await connect(id, await describeClient())).token
    },
  )
}

/** Goes on with a conversation that exists. The learner is in its room, unless the app was opened anew meanwhile. */
export async function takeOverConversation(
  { livekit, setReconnectTokenFetcher, connectWithToken }: ConversationApi,
  { id, connect }: Pick<Joining, 'connect'> & { id: number },
) {
  const rejoin = async () => (await connect(id, await describeClient())).token
  if (livekit.connectionState === 'disconnected') await connectWithToken(rejoin, rejoin)
  else setReconnectTokenFetcher(rejoin)
}

/** To know a browser by its name takes a long list, which no first screen needs. */
const loadDevice = () => import('@/core/device')
loadLater(loadDevice)

async function describeClient(): Promise<Client> {
  const { getDeviceInfo, getClientCapabilities } = await loadDevice()
  return { deviceInfo: JSON.stringify(getDeviceInfo()), clientCapabilities: getClientCapabilities() }
}
