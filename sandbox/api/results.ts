import { Hono } from 'hono'
import type { ConversationDetails, TranscriptEntry } from '../conversationTypes.ts'
import { objectiveWords, wordsAbout } from '../course/words.ts'
import { fail } from '../httpErrors.ts'
import { sceneOf } from '../room/scripts/scenes.ts'
import type { LearnerRequest } from './learner.ts'

/** Endpoints for what a learner sees after a conversation: grades, words and transcript. */
export const results = new Hono<LearnerRequest>()

type StoredConversation = {
  kind: string
  language: string
  native_language: string
  level: number
  voice: string
  title: string
  details: ConversationDetails
  transcript: TranscriptEntry[]
  duration: number
  /** True 3 seconds after the end, to simulate the time that grading takes. */
  is_graded: boolean
}

results.get('/:path{lessons|roleplays|sessions}/:id{[0-9]+}/results', async (context) => {
  const id = Number(context.req.param('id'))
  const conversation = await context.var.asCaller(async (sql) => {
    const [row] = await sql<StoredConversation & { objective: { title: string; emoji: string } }>`
      select conversations.*, coalesce(duration, 0) as duration,
        coalesce(ended_at < now() - interval '3 seconds', false) as is_graded,
        json_build_object('title', coalesce(objectives.title, conversations.title), 'emoji', coalesce(emoji, '💬')) as objective
      from learning.conversations left join learning.objectives on objectives.id = objective_id
      where conversations.id = ${id} and kind || 's' = ${context.req.param('path')}`
    return row
  })
  if (!conversation?.is_graded)
    return fail(404, conversation ? 'The results are not ready yet' : 'No such conversation')
  const { duration, transcript, language, voice, details } = conversation

  if (conversation.kind === 'session') {
    return context.json({ objective: conversation.objective, duration, transcript, language, voice })
  }
  if (conversation.kind === 'lesson') {
    const words = wordsAbout(language, conversation.native_language, [sceneOf(conversation)]).slice(0, 6)
    const { goal = null, overview = [] } = details
    return context.json({ goal, overview, duration, vocab_introduced: words, transcript, language, voice })
  }
  return context.json({
    user_role: details.userRole ?? 'You',
    ai_role: details.aiRole ?? 'Brimo',
    scenario: details.scenario ?? conversation.title,
    ...gradeRoleplay(transcript),
    duration,
    transcript,
    language,
    voice,
    level: conversation.level,
  })
})

results.get('/objectives/:id{[0-9]+}/results', async (context) => {
  const id = Number(context.req.param('id'))
  const [objective] = await context.var.asCaller(
    (sql) => sql<{
      title: string
      emoji: string
      language: string
      has_words: boolean
      native_language: string | null
      transcript: TranscriptEntry[] | null
      duration: number
    }>`
    select objectives.title, emoji, chapters.language, coalesce(completed_at < now() - interval '2 seconds', false) as has_words,
      conversations.native_language, transcript,
      coalesce(duration, extract(epoch from now() - conversations.created_at)::int, 0) as duration
    from learning.objectives join learning.chapters on chapters.id = chapter_id
    left join learning.conversations on objective_id = objectives.id
    where objectives.id = ${id} order by conversations.id desc limit 1`,
  )
  if (!objective) return fail(404, 'No such objective')
  const { title, emoji, language, native_language, transcript, duration } = objective
  const turns = countTurns(transcript ?? [])
  return context.json({
    emoji,
    title,
    score: turns > 0 ? gradeTurns(turns) : null,
    feedback: turns > 0 ? 'You kept the conversation going.' : null,
    // Empty for 2 seconds after the objective is completed, to simulate the time that choosing words takes.
    vocab: objective.has_words ? objectiveWords(language, native_language ?? 'English', title) : [],
    duration,
  })
})

results.get('/objectives/:id{[0-9]+}/transcript', async (context) => {
  const id = Number(context.req.param('id'))
  const [conversation = { transcript: [], language: null, voice: null }] = await context.var.asCaller(
    (sql) => sql`
    select transcript, language, voice from learning.conversations
    where objective_id = ${id} order by id desc limit 1`,
  )
  return context.json(conversation)
})

results.get('/conversations/:id{[0-9]+}/transcript', async (context) => {
  const id = Number(context.req.param('id'))
  const [conversation] = await context.var.asCaller(
    (sql) => sql`
    select transcript, voice,
      -- In these conversations, the tutor speaks the learner's native language, which the app need not translate.
      case when kind not in ('onboarding', 'calibration') then language end as language
    from learning.conversations where id = ${id}`,
  )
  return conversation ? context.json(conversation) : fail(404, 'No such conversation')
})

/** Counts the learner's turns. Grades depend on nothing else, because the sandbox cannot judge language. */
const countTurns = (transcript: TranscriptEntry[]) => transcript.filter((entry) => entry.role === 'user').length
/** Returns a number with decimals. The app has to round it. */
const gradeTurns = (turns: number) => 97 - 24 * 0.8 ** turns

const CATEGORIES = {
  fluency: ['You answered without long pauses.', 'Link two short sentences with “and” or “because”.'],
  grammar: ['Your sentences were easy to follow.', 'Listen to the endings of the verbs.'],
  vocabulary: ['You used words that fit the scene.', 'Save two new words and use them tomorrow.'],
  engagement: ['You kept the conversation going.', 'Ask a question back now and then.'],
  relevancy: ['Your answers fit the questions.', 'Add a detail: when, where or why.'],
}

function gradeRoleplay(transcript: TranscriptEntry[]) {
  const overall = gradeTurns(countTurns(transcript))
  const details = Object.entries(CATEGORIES).map(([name, [feedback, tips]]) => [name, { feedback, tips }])
  const scores = Object.keys(CATEGORIES).map((name, index) => [name, overall - ((index * 4) % 11)])
  return { overall, ...Object.fromEntries(scores), score_details: Object.fromEntries(details) }
}
