import { useQuery } from '@tanstack/react-query'
import { queryClient, queryKeys } from '@/core/queryCache'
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
      // One that could not be read comes empty: it is asked for again the next time.
      staleTime: ({ state }) => (state.data?.length ? Number.POSITIVE_INFINITY : 0),
    },
    queryClient,
  )
  return { all: data, loading: isFetching, reload: refetch }
}
