import { raw } from '@electric-sql/pglite/template'
import { libraryTopics } from './course/topics.ts'
import { asLearner, type Sql, singleRow } from './database/database.ts'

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
    update learning.topics set last_used_at = now() where id = ${choice.userTopicId ?? null} returning ${OWN_TOPIC}`,
  )
  if (!ownTopic) return null
  const { title, sourceText, roleplayUserRole, roleplayAiRole } = ownTopic
  return {
    title,
    details: {
      goal: sourceText,
      scenario: sourceText,
      userRole: roleplayUserRole ?? 'You',
      aiRole: roleplayAiRole ?? 'Brimo',
    },
  }
}

/** The columns of `learning.topics`, named as in the app's API. */
const OWN_TOPIC = raw`id, language, source_text as "sourceText", mode, title, icon, preview,
  roleplay_user_role as "roleplayUserRole", roleplay_ai_role as "roleplayAiRole", created_at as "createdAt",
  last_used_at as "lastUsedAt"`

type OwnTopic = {
  title: string
  sourceText: string
  roleplayUserRole: string | null
  roleplayAiRole: string | null
}

export const readOwnTopics = (sql: Sql, language: string) =>
  sql`select ${OWN_TOPIC} from learning.topics where language = ${language} order by last_used_at desc`

/**
 * Stores a topic that the learner has written. A text that mentions a person ("A waiter takes my order") becomes a
 * roleplay, any other a lesson.
 */
export async function createOwnTopic(sql: Sql, language: string, text: string) {
  const person =
    /\b(waiter|friend|neighbou?r|doctor|boss|colleague|teacher|taxi driver|landlord|stranger|clerk)\b/i.exec(text)
  const mode = person ? 'roleplay' : 'lesson'
  const title = text.length > 32 ? `${text.slice(0, 32).replace(/\s+\S*$/, '')}…` : text
  const partner = person?.[0] ?? null
  const icon = findIcon(text) ?? (person ? 'voice_mic' : 'checklist')
  return singleRow(
    await sql`
    insert into learning.topics (language, source_text, mode, title, icon, preview, roleplay_user_role, roleplay_ai_role)
    values (${language}, ${text}, ${mode}, ${title}, ${icon}, ${text}, ${partner && 'Yourself'}, ${partner})
    returning ${OWN_TOPIC}`,
  )
}

/** Returns the icon of the first library topic that shares a word with the text. */
function findIcon(text: string) {
  const words = text.toLowerCase().match(/\p{L}{4,}/gu) ?? []
  const similarTopic = libraryTopics.find((topic) => {
    const about = `${topic.title} ${topic.roleplayScenario} ${topic.lessonFocus}`.toLowerCase()
    return words.some((word) => about.includes(word))
  })
  return similarTopic?.icon
}
