import { skipToken } from '@tanstack/react-query'
import { getUserConversationTranscript } from '@/core/api/conversations'
import { getObjectiveTranscript } from '@/core/api/plan'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { routeId } from '@/core/routeId'

export type TranscriptParams = { objectiveId?: string; userConversationId?: string }

/** Loads the transcript of an objective or of one conversation. If both ids are given, the objective's. */
export function useTranscriptQuery(params: TranscriptParams) {
  const source = transcriptSource(params)
  return useScreenQuery({
    queryKey: source?.key ?? [],
    queryFn: source?.fetch ?? skipToken,
    refetchOnMount: 'always', // the transcript may have been incomplete before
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
