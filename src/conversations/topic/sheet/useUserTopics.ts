import { skipToken, useQuery } from '@tanstack/react-query'
import { createUserTopic, deleteUserTopic, getUserTopics } from '@/core/api/topics'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { UserTopic } from '@/core/records/topic'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'

const NONE: UserTopic[] = []

/** The learner's own topics in their current language. */
export function useUserTopics() {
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

  function changeCachedTopics(update: (topics: UserTopic[]) => UserTopic[]) {
    const known = queryClient.getQueryData<UserTopic[]>(queryKey)
    if (known) queryClient.setQueryData(queryKey, update(known))
    else void queryClient.invalidateQueries({ queryKey }) // the list has not loaded yet
  }

  return {
    topics,
    /** Returns undefined if this failed. The learner then sees an error. */
    async create(text: string) {
      if (language === undefined) return undefined
      try {
        const topic = await createUserTopic(text, language)
        changeCachedTopics((known) => [topic, ...without(known, topic)])
        return topic
      } catch (error) {
        captureError('[user-topics] failed to create user topic', error)
        useToastStore.getState().showError('error.chat.customTopic.create.message')
        return undefined
      }
    },
    async remove(topic: UserTopic) {
      changeCachedTopics((known) => without(known, topic))
      try {
        await deleteUserTopic(topic.id)
      } catch (error) {
        captureError('[user-topics] failed to delete user topic', error)
        useToastStore.getState().showError('error.chat.customTopic.delete.message')
        changeCachedTopics((known) => [topic, ...without(known, topic)].sort(byLastUse))
      }
    },
  }
}

const without = (topics: UserTopic[], { id }: UserTopic) => topics.filter((topic) => topic.id !== id)

const byLastUse = (one: UserTopic, other: UserTopic) => other.lastUsedAt.localeCompare(one.lastUsedAt)
