type Cache = typeof import('./queryCache')

export function invalidateAfterConversationEnd(options?: { objectiveId?: number | null }) {
  const objectiveId = options?.objectiveId
  return invalidate((keys) => [
    keys.userStats,
    keys.weeklyVocabUsageAll,
    ...(objectiveId == null ? [] : [keys.objectiveResults(objectiveId), keys.transcriptByObjective(objectiveId)]),
  ])
}

/** Results and what words mean are written in the learner's native language. */
export const invalidateAfterNativeLanguageChange = () =>
  invalidate((keys) => [keys.objectiveResultsAll, keys.vocabMetadataAll])

/** The library comes with the first screen that asks the server: nobody has to wait for it here. */
async function invalidate(choose: (keys: Cache['queryKeys']) => (readonly unknown[])[]) {
  const cache = await import('./queryCache').catch(() => undefined)
  if (!cache) return // what can't be loaded has held nothing yet
  const { queryClient, queryKeys } = cache
  await Promise.all(choose(queryKeys).map((queryKey) => queryClient.invalidateQueries({ queryKey })))
}
