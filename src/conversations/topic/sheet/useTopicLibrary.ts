import { useQuery } from '@tanstack/react-query'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { LibraryTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'

const NONE: LibraryTopic[] = []

/** The topics that all learners can choose from, in the learner's native language. */
export function useTopicLibrary() {
  const { nativeLanguage, getLocalizedTopics } = useLocalization()
  const {
    data = NONE,
    isFetching,
    refetch,
  } = useQuery({ queryKey: queryKeys.topicLibrary(nativeLanguage), queryFn: getLocalizedTopics }, queryClient)
  return { libraryTopics: data, loading: isFetching, reload: refetch }
}
