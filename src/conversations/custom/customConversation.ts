import { skipToken, useQuery } from '@tanstack/react-query'
import type { ConversationClient } from '@/core/api/conversations'
import type { ChatType } from '@/core/constants'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { LibraryTopic } from '@/core/records/topic'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import type { Joining } from '@/voice/joinConversation'
import { repeatUntilGraded } from '../results/objectiveResults'

/** The differences between a lesson and a roleplay. */
export type CustomConversationKind<Results> = {
  mode: ChatType
  create: (topic: LibraryTopic, client: Required<ConversationClient>) => ReturnType<Joining['create']>
  connect: Joining['connect']
  /** Rejects until the server has evaluated the conversation. */
  fetchResults: (id: number) => Promise<Results>
}

/** Minimum time that the server needs to evaluate a conversation. */
const EVALUATION_MS = 2000
const RETRIES = { retry: 11, retryDelay: 1500 }

/** Returns the results as soon as they exist. `endedId` is the conversation's id, or undefined until it has ended. */
export function useConversationResults<Results>(
  { mode, fetchResults }: CustomConversationKind<Results>,
  endedId: number | undefined,
) {
  const id = useDelayedValue(endedId, EVALUATION_MS)
  const { data } = useQuery(
    {
      queryKey: queryKeys.conversationResults(mode, id),
      queryFn: id === undefined ? skipToken : () => fetchResults(id),
      meta: { failure: `[${mode}] results fetch exhausted` },
      ...RETRIES,
      refetchInterval: repeatUntilGraded,
    },
    queryClient,
  )
  return data
}
