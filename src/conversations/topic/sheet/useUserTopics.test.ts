/*
 * Creates a topic while the list is missing from the cache and expects the hook to load the whole
 * list afterwards.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { createUserTopic } from '@/core/api/topics'
import { queryClient, queryKeys } from '@/core/queryCache'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { control, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useUserTopics } from './useUserTopics'

startSandbox()

it('shows all topics after creating one, even if the list could not be loaded before', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  await useUserLanguagesStore.getState().fetchUserLanguages(await signInLearner())
  // Created directly through the API, so the hook can learn of it only by loading the list.
  const old = await createUserTopic('At the market', 'Spanish')
  await control('/faults', { path: '/user-topics', method: 'GET', status: 500, times: 3 })
  const { result } = renderHook(useUserTopics)
  const isGivenUp = () => queryClient.getQueryState(queryKeys.userTopics('Spanish'))?.status === 'error'
  // Waits for the query to fail for good. A retry still under way could otherwise load the list
  // and hide what is tested.
  await waitFor(() => expect(isGivenUp()).toBe(true))
  const added = await act(() => result.current.create('A lost suitcase'))
  // Finding the old topic proves a reload, not just an insertion of the new one.
  await waitFor(() => expect(result.current.topics.map(({ id }) => id)).toEqual([added?.id, old.id]))
})
