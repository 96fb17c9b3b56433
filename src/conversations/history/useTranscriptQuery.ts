import { skipToken } from '@tanstack/react-query'
import { getUserConversationTranscript } from '@/core/api/conversations'
import { getObjectiveTranscript } from '@/core/api/plan'
import { queryKeys, useAnswer } from '@/core/queryCache'
import { routeId } from '@/core/routeId'

export type TranscriptParams = { objectiveId?: string; userConversationId?: string }

/** What was said about an objective, or in one conversation. The objective counts first. */
export function useTranscriptQuery(params: TranscriptParams) {
  const source = transcriptSource(params)
  return useAnswer({
    queryKey: source?.key ?? [],
    queryFn: source?.fetch ?? skipToken,
    refetchOnMount: 'always', // the server may not have had all of it the last time
  })
}

export function transcriptSource(params: TranscriptParams) {
  const objectiveId = routeId(params.objectiveId)
  if (objectiveId !== undefined) {
    return { key: queryKeys.transcriptByObjective(objectiveId), fetch: () => getObjectiveTranscript(objectiveId) }
  }
  const conversationId = routeId(params.userConversationId)
  if (conversationId === undefined) return undefined
  return {
    key: queryKeys.transcriptByConversation(conversationId),
    fetch: () => getUserConversationTranscript(conversationId),
  }
}
