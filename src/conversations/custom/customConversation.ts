import type { ConversationClient } from '@/core/api/conversations'
import type { ChatType } from '@/core/constants'
import type { LibraryTopic } from '@/core/records/topic'
import { wait } from '@/core/waiting'
import type { Joining } from '@/voice/joinConversation'

/** The differences between a lesson and a roleplay. */
export type CustomConversationKind<Results> = {
  mode: ChatType
  create: (topic: LibraryTopic, client: Required<ConversationClient>) => ReturnType<Joining['create']>
  connect: Joining['connect']
  /** Rejects until the server has evaluated the conversation. */
  fetchResults: (id: number) => Promise<Results>
}

const FIRST_POLL_MS = 2000
const POLL_MS = 1500
const POLLS = 12

/**
 * Requests the results until they exist. Returns undefined when `isWanted` returns false. Throws after `POLLS`
 * failures.
 */
export async function pollResults<Results>(fetchResults: () => Promise<Results>, isWanted: () => boolean) {
  let failure: unknown
  await wait(FIRST_POLL_MS)
  for (let tries = 0; tries < POLLS; tries++) {
    if (!isWanted()) return undefined
    try {
      return await fetchResults()
    } catch (error) {
      failure = error
    }
    await wait(POLL_MS)
  }
  throw failure
}
