import type { ConversationClient } from '@/core/api/conversations'
import { loadLater } from '@/platform/loadLater'
import type { ConversationApi } from './ConversationApi'

type Client = Required<ConversationClient>

export type Joining = {
  /** Creates the conversation. Called once the microphone may be used. */
  create: (client: Client) => Promise<{ id: number; token: string }>
  /** Returns a new room token, to join the room again after the connection was lost. */
  connect: (id: number, client: Client) => Promise<{ token: string }>
  /** Called with the new conversation's id. The learner may have left already. */
  onCreated?: (id: number) => void
}

/** Creates a conversation and joins its room. Call `beginConversation` first. */
export function joinConversation(
  { connectWithToken }: Pick<ConversationApi, 'connectWithToken'>,
  { create, connect, onCreated }: Joining,
) {
  let id: number | undefined
  async function getFirstToken() {
    const created = await create(await describeClient())
    id = created.id
    onCreated?.(id)
    return created.token
  }
  async function getTokenToRejoin() {
    if (id === undefined) throw new Error('[voice] There is no conversation yet to rejoin')
    return (await connect(id, await describeClient())).token
  }
  return connectWithToken(getFirstToken, getTokenToRejoin)
}

/**
 * Continues an existing conversation. Joins its room again if the app is not connected, for example after a restart.
 */
export async function continueConversation(
  { livekit, setReconnectTokenFetcher, connectWithToken }: ConversationApi,
  { id, connect }: Pick<Joining, 'connect'> & { id: number },
) {
  const getToken = async () => (await connect(id, await describeClient())).token
  if (livekit.connectionState === 'disconnected') await connectWithToken(getToken, getToken)
  else setReconnectTokenFetcher(getToken)
}

/** On web, this code includes a long list of browser names. The first screen does not need it. */
const loadDevice = () => import('@/core/device')
loadLater(loadDevice)

async function describeClient(): Promise<Client> {
  const { getDeviceInfo, getClientCapabilities } = await loadDevice()
  return { deviceInfo: JSON.stringify(getDeviceInfo()), clientCapabilities: getClientCapabilities() }
}
