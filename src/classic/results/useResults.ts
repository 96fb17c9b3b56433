import { useEffect } from 'react'
import { repeatUntilGraded, retryWhileGrading } from '@/conversations/results/objectiveResults'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import type { ConversationEntry } from '@/core/records/conversation'
import type { ClassicConversationMode } from '../conversation/conversationOptions'
import { useTranscriptStore } from '../transcript/useTranscriptStore'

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

/**
 * Loads the results of a conversation, and keeps its transcript in `useTranscriptStore` while the screen is mounted.
 */
export function useResultsWithTranscript<Results extends { transcript: ConversationEntry[] | null }>(
  source: Source<Results>,
) {
  const { data, isError, tryAgain } = useResults(source)

  const transcript = data?.transcript
  useEffect(() => {
    const { setTranscript, resetTranscript } = useTranscriptStore.getState()
    setTranscript(transcript ?? [])
    return resetTranscript
  }, [transcript])
  return { results: data, isError, tryAgain }
}
