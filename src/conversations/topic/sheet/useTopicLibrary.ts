import { useQuery } from '@tanstack/react-query'
import { queryClient, queryKeys, REPEAT_MS } from '@/core/queryCache'
import type { LibraryTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'

const NONE: LibraryTopic[] = []

/** The topics that everybody can choose from, in the learner's own language. */
export function useTopicLibrary() {
  const { nativeLanguage, getLocalizedTopics } = useLocalization()
  const {
    data = NONE,
    isFetching,
    refetch,
  } = useQuery(
    {
      queryKey: queryKeys.topicLibrary(nativeLanguage),
      queryFn: getLocalizedTopics,
      // One that could not be read comes empty or in English. What has been read is held there: asking again costs nothing.
      staleTime: 0,
      refetchInterval: REPEAT_MS,
    },
    queryClient,
  )
  return { all: data, loading: isFetching, reload: refetch }
}
