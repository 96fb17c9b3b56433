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

/** Pauses before each request for the results. */
const POLL_PAUSES_MS = [2000, ...Array<number>(11).fill(1500)]

/**
 * Requests the results until they exist. Returns undefined when `isWanted` returns false, and throws if the last
 * request fails. `mayExist`: the results may already exist, so the first request is sent at once.
 */
export async function pollResults<Results>(
  fetchResults: () => Promise<Results>,
  { mayExist, isWanted }: { mayExist: boolean; isWanted: () => boolean },
) {
  let failure: unknown
  for (const pauseMs of mayExist ? [0, ...POLL_PAUSES_MS] : POLL_PAUSES_MS) {
    await wait(pauseMs)
    if (!isWanted()) return undefined
    try {
      return await fetchResults()
    } catch (error) {
      failure = error
    }
  }
  throw failure
}
