/*
 * Reads the learner's topics through a cached query per language, and changes them on the server.
 * Creating reloads the list, while removing edits the cache first and reloads after a failure.
 */
import { skipToken, useQuery } from '@tanstack/react-query'
import { createUserTopic, deleteUserTopic, getUserTopics } from '@/core/api/topics'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { UserTopic } from '@/core/records/topic'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'

/**
 * One shared array keeps `topics` the same reference between renders while there is no data.
 */
const NONE: UserTopic[] = []

/** The learner's own topics in their current language. */
export function useUserTopics() {
  // Undefined until a language is known. `skipToken` then keeps the query from running under the
  // placeholder key.
  const language = useUserActiveLanguage()?.language
  const queryKey = queryKeys.userTopics(language ?? '')
  const { data: topics = NONE } = useQuery(
    {
      queryKey,
      queryFn: language === undefined ? skipToken : () => getUserTopics(language),
      meta: { failure: '[user-topics] failed to load user topics' },
    },
    queryClient,
  )

  const loadAgain = () => void queryClient.invalidateQueries({ queryKey })

  return {
    topics,
    /** Returns undefined if this failed. The learner then sees an error. */
    async create(text: string) {
      if (language === undefined) return undefined
      const topic = await createUserTopic(text, language).catch((error) => {
        captureError('[user-topics] failed to create user topic', error)
        useToastStore.getState().showError('error.chat.customTopic.create.message')
      })
      // Runs after a failure too. It marks the list as stale, which refetches it while it is in
      // use, even if an earlier load had failed.
      loadAgain()
      return topic ?? undefined
    },
    async remove(topic: UserTopic) {
      // If no list is cached, the updater returns undefined and the cache stays as it is.
      queryClient.setQueryData<UserTopic[]>(queryKey, (known) => known?.filter(({ id }) => id !== topic.id))
      try {
        await deleteUserTopic(topic.id)
      } catch (error) {
        captureError('[user-topics] failed to delete user topic', error)
        useToastStore.getState().showError('error.chat.customTopic.delete.message')
        loadAgain() // shows the topic again
      }
    },
  }
}
