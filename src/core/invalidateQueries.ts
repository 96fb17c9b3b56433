type Cache = typeof import('./queryCache')

export function invalidateAfterConversationEnd(options?: { objectiveId?: number | null }) {
  const objectiveId = options?.objectiveId
  return invalidate((keys) => [
    keys.userStats,
    keys.weeklyVocabUsageAll,
    ...(objectiveId == null ? [] : [keys.objectiveResults(objectiveId), keys.transcriptByObjective(objectiveId)]),
  ])
}

/** Results and explanations of words are written in the learner's native language. */
export const invalidateAfterNativeLanguageChange = () =>
  invalidate((keys) => [keys.objectiveResultsAll, keys.vocabMetadataAll])

/** Imports the cache with `import()`, so that React Query is not loaded with the first screen. */
async function invalidate(choose: (keys: Cache['queryKeys']) => (readonly unknown[])[]) {
  const cache = await import('./queryCache').catch(() => undefined)
  if (!cache) return // if it can't be loaded, nothing has been cached yet
  const { queryClient, queryKeys } = cache
  await Promise.all(choose(queryKeys).map((queryKey) => queryClient.invalidateQueries({ queryKey })))
}
