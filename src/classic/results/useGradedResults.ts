import { useEffect } from 'react'
import { retryWhileGrading } from '@/conversations/results/objectiveResults'
import { queryKeys, useAnswer } from '@/core/queryCache'
import type { ConversationEntry } from '@/core/records/conversation'
import { useTranscriptStore } from '../transcript/useTranscriptStore'

type Source<Results> = {
  kind: 'roleplay' | 'lesson' | 'session'
  id: number
  read: (id: number) => Promise<Results>
  /** The context of a report. */
  failure: string
}

/** Reads what a conversation has brought. Its transcript goes into the transcript's own store, for as long as the screen stands. */
export function useGradedResults<Results extends { transcript: ConversationEntry[] | null }>({
  kind,
  id,
  read,
  failure,
}: Source<Results>) {
  const { data, isError, tryAgain } = useAnswer({
    queryKey: queryKeys.classicResults(kind, id),
    queryFn: () => read(id),
    meta: { failure },
    retry: retryWhileGrading,
  })

  const transcript = data?.transcript
  useEffect(() => {
    const { setTranscript, resetTranscript } = useTranscriptStore.getState()
    setTranscript(transcript ?? [])
    return resetTranscript
  }, [transcript])
  return { results: data, isError, tryAgain }
}
