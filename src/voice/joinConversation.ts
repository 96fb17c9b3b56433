import type { ConversationClient } from '@/core/api/conversations'
import type { ConvoType } from '@/core/constants'
import { loadLater } from '@/platform/runtime/loadLater'
import type { ConversationApi } from './ConversationApi'
import { useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'

type Client = Required<ConversationClient>

export type Joining = {
  mode: ConvoType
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
  { mode, create, connect, onCreated }: Joining,
) {
  let id: number | undefined
  const { startedAt } = useLiveTranscriptStore.getState()
  async function getFirstToken() {
    const created = await create(await describeClient())
    id = created.id
    // On a slow server, the learner may have left this conversation and begun another one.
    const isCurrent = useLiveTranscriptStore.getState().startedAt === startedAt
    if (isCurrent) setContext(id, mode)
    onCreated?.(id)
    return created.token
  }
  async function getTokenToRejoin() {
    if (id === undefined) throw new Error('[voice] There is no conversation yet to rejoin')
    return (await connect(id, await describeClient())).token
  }
  return connectWithToken(getFirstToken, getTokenToRejoin)
}

/** Continues a conversation in the room in which it has begun as another one. */
export function continueConversation(
  { setReconnectTokenFetcher }: ConversationApi,
  { id, mode, connect }: Pick<Joining, 'mode' | 'connect'> & { id: number },
) {
  setContext(id, mode)
  setReconnectTokenFetcher(async () => (await connect(id, await describeClient())).token)
}

const setContext = (id: number, mode: ConvoType) =>
  useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode })

/** On web, this code includes a long list of browser names. The first screen does not need it. */
const loadDevice = () => import('@/core/device')
loadLater(loadDevice)

async function describeClient(): Promise<Client> {
  const { getDeviceInfo, getClientCapabilities } = await loadDevice()
  return { deviceInfo: JSON.stringify(getDeviceInfo()), clientCapabilities: getClientCapabilities() }
}
