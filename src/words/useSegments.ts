import { keepPreviousData, skipToken, useQuery } from '@tanstack/react-query'
import { useAuth } from '@/core/account/useAuth'
import { fetchSegments, fetchSegmentsBatch } from '@/core/api/language'
import { queryClient, queryKeys } from '@/core/queryCache'
import { captureError, captureWarning } from '@/core/report'
import { segmentKey } from '@/core/words'
import type { Segments } from './tokenizeWords'

// Only the server can split texts into words, because many languages don't have spaces between them. Results are
// cached, so that each text is requested only once.

/** Returns the words of a text, or undefined until they have loaded. */
export function useSegments(text?: string, language?: string): Segments | undefined {
  const { session } = useAuth()
  const key = text && language ? segmentKey(text) : ''
  const { data } = useQuery(
    {
      queryKey: queryKeys.segments(language ?? '', key),
      queryFn: key && language && session ? () => fetchSegments(key, language) : skipToken,
      staleTime: Infinity,
      gcTime: Infinity,
    },
    queryClient,
  )
  if (!text || !language) return undefined
  return key ? data : []
}

/**
 * Returns the words of several texts by `segmentKey`, using one request. While the words of new texts load, it
 * returns the previous result.
 */
export function useSegmentsBatch(texts: string[], language?: string): Map<string, Segments> | undefined {
  const { session } = useAuth()
  const keys = [...new Set(texts.map(segmentKey).filter(Boolean))]
  const { data } = useQuery(
    {
      queryKey: queryKeys.segmentsBatch(language ?? '', keys),
      queryFn: language && session && keys.length > 0 ? () => loadBatch(keys, language) : skipToken,
      staleTime: Infinity,
      placeholderData: keepPreviousData,
    },
    queryClient,
  )
  return data
}

async function loadBatch(keys: string[], language: string) {
  const getCached = (key: string) => queryClient.getQueryData<Segments>(queryKeys.segments(language, key))
  const missingKeys = keys.filter((key) => !getCached(key))
  if (missingKeys.length > 0) await fetchMissing(missingKeys, language)
  return new Map(
    keys.flatMap((key): [string, Segments][] => {
      const segments = getCached(key)
      return segments ? [[key, segments]] : []
    }),
  )
}

/** Requests several texts together, but caches each result separately, so that `useSegments` finds it too. */
async function fetchMissing(keys: string[], language: string) {
  const results = await fetchSegmentsBatch(keys, language).catch((error) => {
    captureWarning('[useSegmentsBatch] Failed to batch fetch segments', error)
    throw error
  })
  if (results.length !== keys.length) {
    captureError('[useSegmentsBatch] Unexpected result count from batch fetch', {
      expected: keys.length,
      received: results.length,
    })
  }
  keys.forEach((key, index) => {
    if (results[index]) queryClient.setQueryData(queryKeys.segments(language, key), results[index])
  })
}
