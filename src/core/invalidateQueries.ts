type Cache = typeof import('./queryCache')

export function invalidateAfterConversationEnd(options?: { objectiveId?: number | null }) {
  const objectiveId = options?.objectiveId
  return invalidate(({ queryKeys, keysChangedByTalks }) => [
    ...Object.values(keysChangedByTalks),
    ...(objectiveId == null
      ? []
      : [queryKeys.objectiveResults(objectiveId), queryKeys.transcriptByObjective(objectiveId)]),
  ])
}

/** Results and explanations of words are written in the learner's native language. */
export const invalidateAfterNativeLanguageChange = () =>
  invalidate(({ queryKeys }) => [queryKeys.objectiveResultsAll, queryKeys.vocabMetadataAll])

/** Imports the cache with `import()`, so that React Query is not loaded with the first screen. */
async function invalidate(chooseKeys: (cache: Cache) => (readonly unknown[])[]) {
  const cache = await import('./queryCache').catch(() => undefined)
  if (!cache) return // if it can't be loaded, nothing has been cached yet
  await Promise.all(chooseKeys(cache).map((queryKey) => cache.queryClient.invalidateQueries({ queryKey })))
}
