/*
 * Fills the cache with keys of two objectives, ends a talk of objective 7, and checks which
 * entries have become stale.
 */
import { invalidateAfterConversationEnd } from './invalidateQueries'
import { queryClient, queryKeys } from './queryCache'

it('invalidates only the results of the finished objective', async () => {
  // The weekly key is matched by its beginning, `weekly-vocab-usage`, whatever the user and
  // language after it.
  const keys = [queryKeys.userStats, queryKeys.weeklyVocabUsage('ana', 'Spanish'), queryKeys.objectiveResults(7)]
  const others = [queryKeys.objectiveResults(8), queryKeys.transcriptByObjective(8)]
  for (const key of [...keys, ...others]) queryClient.setQueryData(key, {})
  await invalidateAfterConversationEnd({ objectiveId: 7 })
  const isStale = (key: readonly unknown[]) => queryClient.getQueryState(key)?.isInvalidated
  expect(keys.map(isStale)).toEqual([true, true, true])
  expect(others.map(isStale)).toEqual([false, false])
})
