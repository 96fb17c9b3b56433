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

/** Pauses before the first requests for the results. */
const FIRST_PAUSES_MS = [2000, ...Array<number>(11).fill(1500)]
/** Pause before each later request. */
const LATER_PAUSE_MS = 10_000

type Polling = {
  /** The results may already exist, so the first request is sent at once. */
  mayExist: boolean
  isWanted: () => boolean
  /** Called once if the results take longer than the first requests. */
  onSlow: (error: unknown) => void
}

/** Requests the results until they exist. Returns undefined when `isWanted` returns false. */
export async function pollResults<Results>(
  fetchResults: () => Promise<Results>,
  { mayExist, isWanted, onSlow }: Polling,
) {
  const pauses = mayExist ? [0, ...FIRST_PAUSES_MS] : FIRST_PAUSES_MS
  for (let attempt = 1; ; attempt++) {
    await wait(pauses[attempt - 1] ?? LATER_PAUSE_MS)
    if (!isWanted()) return undefined
    try {
      return await fetchResults()
    } catch (error) {
      if (attempt === pauses.length) onSlow(error)
    }
  }
}
