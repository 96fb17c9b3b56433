import type { ConversationClient } from '@/core/api/conversations'
import type { ChatType } from '@/core/constants'
import type { LibraryTopic } from '@/core/records/topic'
import { wait } from '@/core/waiting'
import type { Joining } from '@/voice/joinConversation'

/** What makes a lesson differ from a roleplay. */
export type CustomConversationKind<Results> = {
  mode: ChatType
  create: (topic: LibraryTopic, client: Required<ConversationClient>) => ReturnType<Joining['create']>
  connect: Joining['connect']
  /** Fails until the conversation has been looked through. */
  fetchResults: (id: number) => Promise<Results>
}

const FIRST_POLL_MS = 2000
const POLL_MS = 1500
const POLLS = 12

/** Asks until the results are there; nothing once they are no longer `wanted`. */
export async function pollResults<Results>(fetchResults: () => Promise<Results>, wanted: () => boolean) {
  let failure: unknown
  await wait(FIRST_POLL_MS)
  for (let tries = 0; tries < POLLS; tries++) {
    if (!wanted()) return undefined
    try {
      return await fetchResults()
    } catch (error) {
      failure = error
    }
    await wait(POLL_MS)
  }
  throw failure
}
