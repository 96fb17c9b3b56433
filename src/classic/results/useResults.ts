import { repeatUntilGraded, retryWhileGrading } from '@/conversations/results/objectiveResults'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import type { ClassicConversationMode } from '../conversation/conversationOptions'

type Source<Results> = {
  mode: ClassicConversationMode
  id: number
  read: (id: number) => Promise<Results>
  /** Text of the error report if loading fails. */
  failure: string
}

/** Loads the results of a conversation. Screens that show the same results share one request. */
export const useResults = <Results>({ mode, id, read, failure }: Source<Results>) =>
  useScreenQuery({
    queryKey: queryKeys.conversationResults(mode, id),
    queryFn: () => read(id),
    meta: { failure },
    retry: retryWhileGrading,
    refetchInterval: repeatUntilGraded,
  })
