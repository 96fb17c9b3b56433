import { CreateUserTopicResponseSchema, LibraryTopicsResponseSchema, UserTopicsResponseSchema } from '../records/topic'
import { ADDITION, dataOf, safeDelete, safeGet, safePost } from './client'

/** Returns the topics of the library, with texts in `language`. */
export async function getTopics(language: string) {
  const { topics } = await dataOf(safeGet('/free-chats/topics', LibraryTopicsResponseSchema, { language }))
  return topics
}

/** Returns the topics that the learner wrote for a learned language. */
export async function getUserTopics(language: string) {
  const { topics } = await dataOf(safeGet('/user-topics', UserTopicsResponseSchema, { language }))
  return topics
}

export async function createUserTopic(text: string, language: string) {
  const { topic } = await dataOf(safePost('/user-topics', CreateUserTopicResponseSchema, { text, language }, ADDITION))
  return topic
}

export async function deleteUserTopic(id: number) {
  await dataOf(safeDelete(`/user-topics/${id}`))
}
