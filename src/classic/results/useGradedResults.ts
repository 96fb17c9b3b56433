import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import type { ApiError } from '@/core/api/client'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { ConversationEntry } from '@/core/records/conversation'
import { useTranscriptStore } from '../transcript/useTranscriptStore'

const TRIES_WHILE_GRADING = 4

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
  const { data, isError, refetch } = useQuery(
    {
      queryKey: queryKeys.classicResults(kind, id),
      queryFn: () => read(id),
      meta: { failure },
      // Right after a conversation the server is still grading it, and knows of no results.
      retry: (failures, error) => failures < ((error as ApiError).status === 404 ? TRIES_WHILE_GRADING : 2),
    },
    queryClient,
  )

  const transcript = data?.transcript
  useEffect(() => {
    const { setTranscript, resetTranscript } = useTranscriptStore.getState()
    setTranscript(transcript ?? [])
    return resetTranscript
  }, [transcript])
  return { results: data, isError, refetch }
}
