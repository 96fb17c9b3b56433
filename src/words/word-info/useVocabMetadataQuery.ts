import { skipToken, useQuery } from '@tanstack/react-query'
import { fetchVocabMetadata } from '@/core/api/vocabulary'
import { queryClient, queryKeys } from '@/core/queryCache'

/** What a word means in the sentence where it stands. Asked for once, however many views show it. */
export function useVocabMetadataQuery(text: string, language: string, contextSentence = '') {
  return useQuery(
    {
      queryKey: queryKeys.vocabMetadata(language, text, contextSentence),
      queryFn:
        text && language
          ? () => fetchVocabMetadata({ text, language, contextSentence: contextSentence || undefined })
          : skipToken,
      staleTime: Infinity,
    },
    queryClient,
  )
}
