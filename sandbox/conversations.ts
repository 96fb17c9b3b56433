import type { Conversation, TranscriptEntry } from './conversationTypes.ts'
import { objectiveWords, wordsAbout } from './course/words.ts'
import { asServer, singleRow } from './database/database.ts'
import { advancePlan } from './plans.ts'
import { sceneOf } from './room/scripts/scenes.ts'
import { describeTopic } from './topics.ts'

export async function findConversation(id: number): Promise<Conversation | null> {
  const [conversation] = await asServer<Conversation>`
    select conversations.id, kind, conversations.user_id as "learnerId", display_name as "learnerName",
      conversations.language, conversations.native_language as "nativeLanguage", conversations.level, voice,
      detects_turns and coalesce(hands_free_mode, true) as "handsFree", conversations.title, details, transcript,
      conversation_status as status, duration,
      case when objectives.id is not null
        then json_build_object('id', objectives.id, 'title', objectives.title, 'emoji', emoji) end as objective
    from learning.conversations
    left join learning.objectives on objectives.id = objective_id
    left join learning.users on users.id = conversations.user_id
    left join learning.preferences on preferences.user_id = conversations.user_id
    where conversations.id = ${id}`
  return conversation ?? null
}

/** Creates the lesson or roleplay that a free chat leads to. Returns null if the chosen topic does not exist. */
export async function createTopicConversation(
  conversation: Conversation,
  choice: {
    mode: 'roleplay' | 'lesson'
    topicId?: number
    userTopicId?: number
    proposal?: { title: string; description: string; userRole?: string; aiRole?: string }
  },
) {
  const { learnerId, language, nativeLanguage, level, voice } = conversation
  const { proposal } = choice
  const topic = proposal
    ? { title: proposal.title, details: { ...proposal, goal: proposal.description, scenario: proposal.description } }
    : await describeTopic(learnerId, choice)
  if (!topic) return null
  const { id } = singleRow(
    await asServer<{ id: number }>`
    insert into learning.conversations (user_id, kind, language, native_language, level, voice, title, details,
      detects_turns)
    values (${learnerId}, ${choice.mode}, ${language}, ${nativeLanguage}, ${level}, ${voice}, ${topic.title},
      ${topic.details}, ${conversation.handsFree})
    returning id`,
  )
  return findConversation(id)
}

export async function saveTranscript(id: number, transcript: TranscriptEntry[]) {
  await asServer`update learning.conversations set transcript = ${JSON.stringify(transcript)}::jsonb where id = ${id}`
}

/** Called again if the learner returns to a conversation that ended without them. */
export async function endConversation(id: number, duration: number) {
  await asServer`
    update learning.conversations set conversation_status = 'ended', duration = ${Math.round(duration)}, ended_at = now()
    where id = ${id}`
}

/** Advances the plan after a second, to simulate the time that grading takes. */
export async function completeObjective(id: number) {
  const conversation = await findConversation(id)
  if (!conversation?.objective) return
  const { objective, learnerId, language } = conversation
  setTimeout(() => advancePlan(learnerId, language, objective.id).catch(console.error), 1000)
}

/** Returns the words that the learner can save during the conversation. */
export function wordBank({ kind, language, nativeLanguage, objective, title, details }: Conversation) {
  if (objective) return objectiveWords(language, nativeLanguage, objective.title)
  if (kind !== 'lesson' && kind !== 'roleplay') return []
  return wordsAbout(language, nativeLanguage, [sceneOf({ title, details })]).slice(0, 6)
}
