import { libraryTopics } from './course/topics.ts'
import { asLearner, type Sql, singleRow } from './database/database.ts'

export type Mode = 'roleplay' | 'lesson'

/** Returns the title and details for a conversation about the chosen topic. Null if it does not exist. */
export async function describeTopic(learnerId: string, choice: { topicId?: number; userTopicId?: number }) {
  const topic = libraryTopics.find(({ id }) => id === choice.topicId)
  if (topic) {
    return {
      title: topic.title,
      details: {
        goal: topic.lessonFocus,
        scenario: topic.roleplayScenario,
        userRole: topic.roleplayUserRole,
        aiRole: topic.roleplayAiRole,
      },
    }
  }
  const [ownTopic] = await asLearner(
    learnerId,
    (sql) => sql<OwnTopic>`
    update learning.topics set last_used_at = now() where id = ${choice.userTopicId ?? null} returning *`,
  )
  if (!ownTopic) return null
  const { title, source_text, roleplay_user_role, roleplay_ai_role } = ownTopic
  return {
    title,
    details: {
      goal: source_text,
      scenario: source_text,
      userRole: roleplay_user_role ?? 'You',
      aiRole: roleplay_ai_role ?? 'Brimo',
    },
  }
}

type OwnTopic = {
  id: number
  language: string
  source_text: string
  mode: Mode
  title: string
  icon: string
  preview: string
  roleplay_user_role: string | null
  roleplay_ai_role: string | null
  created_at: Date
  last_used_at: Date
}

export async function readOwnTopics(sql: Sql, language: string) {
  const topics = await sql<OwnTopic>`
    select * from learning.topics where language = ${language} order by last_used_at desc`
  return topics.map(toApiTopic)
}

/**
 * Stores a topic that the learner has written. A text that mentions a person ("A waiter takes my order") becomes a
 * roleplay, any other a lesson.
 */
export async function createOwnTopic(sql: Sql, language: string, text: string) {
  const person =
    /\b(waiter|friend|neighbou?r|doctor|boss|colleague|teacher|taxi driver|landlord|stranger|clerk)\b/i.exec(text)
  const mode: Mode = person ? 'roleplay' : 'lesson'
  const title = text.length > 32 ? `${text.slice(0, 32).replace(/\s+\S*$/, '')}…` : text
  const partner = person?.[0] ?? null
  const topic = singleRow(
    await sql<OwnTopic>`
    insert into learning.topics (language, source_text, mode, title, icon, preview, roleplay_user_role, roleplay_ai_role)
    values (${language}, ${text}, ${mode}, ${title}, ${iconFor(text, mode)}, ${text}, ${partner && 'Yourself'}, ${partner})
    returning *`,
  )
  return toApiTopic(topic)
}

/** Returns the icon of the first library topic that shares a word with the text. */
function iconFor(text: string, mode: Mode) {
  const words = text.toLowerCase().match(/\p{L}{4,}/gu) ?? []
  const similarTopic = libraryTopics.find((topic) => {
    const about = `${topic.title} ${topic.roleplayScenario} ${topic.lessonFocus}`.toLowerCase()
    return words.some((word) => about.includes(word))
  })
  return similarTopic?.icon ?? (mode === 'roleplay' ? 'voice_mic' : 'checklist')
}

const toApiTopic = (topic: OwnTopic) => ({
  id: topic.id,
  language: topic.language,
  sourceText: topic.source_text,
  mode: topic.mode,
  title: topic.title,
  icon: topic.icon,
  preview: topic.preview,
  roleplayUserRole: topic.roleplay_user_role,
  roleplayAiRole: topic.roleplay_ai_role,
  createdAt: topic.created_at,
  lastUsedAt: topic.last_used_at,
})
