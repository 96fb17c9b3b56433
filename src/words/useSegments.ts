import { keepPreviousData, skipToken, useQuery } from '@tanstack/react-query'
import { useAuth } from '@/core/account/useAuth'
import { fetchSegments, fetchSegmentsBatch } from '@/core/api/language'
import { queryClient, queryKeys } from '@/core/queryCache'
import { captureError, captureWarning } from '@/core/report'
import { segmentKey } from '@/core/words'
import type { Segments } from './tokenizeWords'

// Where words begin and end only the server knows: many languages write no spaces. A text is asked for once.

/** The words of a text; absent until they are known. */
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

/** The words of several texts by their `segmentKey`, asked for in one request; those of new texts when it has ended. */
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
  const known = (key: string) => queryClient.getQueryData<Segments>(queryKeys.segments(language, key))
  const missing = keys.filter((key) => !known(key))
  if (missing.length > 0) await fetchMissing(missing, language)
  return new Map(
    keys.flatMap((key): [string, Segments][] => {
      const segments = known(key)
      return segments ? [[key, segments]] : []
    }),
  )
}

/** Each text gets an entry of its own, so that it is never asked for again alone. */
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
