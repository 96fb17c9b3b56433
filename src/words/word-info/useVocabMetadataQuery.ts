import { skipToken } from '@tanstack/react-query'
import { fetchVocabMetadata } from '@/core/api/vocabulary'
import { queryKeys, useScreenQuery } from '@/core/queryCache'

/** Loads the meaning of a word in its sentence. Components that show the same word share one request. */
export function useVocabMetadataQuery(text: string, language: string, contextSentence = '') {
  return useScreenQuery({
    queryKey: queryKeys.vocabMetadata(language, text, contextSentence),
    queryFn:
      text && language
        ? () => fetchVocabMetadata({ text, language, contextSentence: contextSentence || undefined })
        : skipToken,
    staleTime: Infinity,
  })
}
