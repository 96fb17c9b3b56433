import { skipToken } from '@tanstack/react-query'
import { fetchVocabMetadata } from '@/core/api/vocabulary'
import { queryKeys, useAnswer } from '@/core/queryCache'

/** What a word means in the sentence where it stands. Asked for once, however many views show it. */
export function useVocabMetadataQuery(text: string, language: string, contextSentence = '') {
  return useAnswer({
    queryKey: queryKeys.vocabMetadata(language, text, contextSentence),
    queryFn:
      text && language
        ? () => fetchVocabMetadata({ text, language, contextSentence: contextSentence || undefined })
        : skipToken,
    staleTime: Infinity,
  })
}
