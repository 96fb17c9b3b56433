import type { ChatType } from '@/core/constants'
import type { LibraryTopic } from '@/core/records/topic'
import { wait } from '@/core/waiting'
import type { joinConversation } from '@/voice/joinConversation'

type Join = Parameters<typeof joinConversation>[1]

/** What makes a lesson differ from a roleplay. */
export type CustomConversationKind<Results> = {
  mode: ChatType
  create: (topic: LibraryTopic, client: Parameters<Join['create']>[0]) => ReturnType<Join['create']>
  connect: Join['connect']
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
