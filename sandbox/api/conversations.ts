import { type Context, Hono } from 'hono'
import { z } from 'zod'
import type { ConversationDetails, ConversationKind } from '../conversations.ts'
import { objectiveWords } from '../course/words.ts'
import { only, type Sql } from '../database/database.ts'
import { problem, readBody } from '../problem.ts'
import { scriptedLines } from '../room/scriptedLines.ts'
import { createRoomToken } from '../room/token.ts'
import { lessonLibrary, roleplayLibrary } from '../seeds/libraries.ts'
import type { LearnerRequest } from './learner.ts'

export const conversations = new Hono<LearnerRequest>()

type Opening = { title: string | null; details?: ConversationDetails; objectiveId?: number }
type Kind = {
  path: string
  kind: ConversationKind
  /** Reads what the conversation is about from the request. */
  open: (context: Context<LearnerRequest>, sql: Sql) => Promise<Opening>
}

const Roleplay = z.object({ userRole: z.string().min(1), aiRole: z.string().min(1), scenario: z.string().min(1) })
const Lesson = z.object({
  goal: z.string().min(1),
  overview: z.array(z.string()).default([]),
  additional_instructions: z.string().nullish(),
})
const Calibration = z.object({ intent: z.string().optional() })

const KINDS: Kind[] = [
  {
    path: 'sessions',
    kind: 'session',
    open: async (_context, sql) => {
      const [objective] = await sql<{ id: number; title: string }>`
        select objectives.id, objectives.title from learning.objectives
        join learning.chapters on chapters.id = chapter_id join user_languages using (language)
        where is_active and chapters.status = 'active' and objectives.status = 'active'`
      if (!objective) return problem(409, 'The plan has no active objective')
      return { title: objective.title, objectiveId: objective.id }
    },
  },
  { path: 'free-chats', kind: 'free_chat', open: async () => ({ title: 'Free chat' }) },
  {
    path: 'calibrations',
    kind: 'calibration',
    open: async (context) => ({ title: 'Plan with Brimo', details: await readBody(context, Calibration) }),
  },
  {
    path: 'roleplays',
    kind: 'roleplay',
    open: async (context) => {
      const details = await readBody(context, Roleplay)
      return { title: details.scenario, details }
    },
  },
  {
    path: 'lessons',
    kind: 'lesson',
    open: async (context) => {
      const { goal, overview, additional_instructions } = await readBody(context, Lesson)
      return { title: goal, details: { goal, overview, additionalInstructions: additional_instructions ?? undefined } }
    },
  },
]

for (const { path, kind, open } of KINDS) {
  conversations.post(`/${path}`, async (context) => {
    const id = await context.var.asCaller(async (sql) => {
      const [study] = await sql<{ language: string; level: number }>`
        select language, level from user_languages where is_active`
      if (!study) return problem(409, 'Choose a language first')
      return createConversation(sql, kind, study, await open(context, sql))
    })
    return context.json({ id, token: await tokenFor(context, id) })
  })
}

const Onboarding = z.object({ targetLanguage: z.string(), nativeLanguage: z.string().optional() })

conversations.on('POST', ['/onboarding', '/onboarding/language'], async (context) => {
  const { targetLanguage, nativeLanguage } = await readBody(context, Onboarding)
  const details = { addsLanguage: context.req.path.endsWith('/language') }
  const id = await context.var.asCaller((sql) =>
    createConversation(
      sql,
      'onboarding',
      { language: targetLanguage, level: 1 },
      { title: null, details },
      nativeLanguage,
    ),
  )
  return context.json({ id, token: await tokenFor(context, id) })
})

conversations.post('/vocab/practice', async (context) => {
  const id = await context.var.asCaller(async (sql) => {
    const [study] = await sql<{ language: string; level: number }>`
      select language, level from user_languages where is_active`
    return createConversation(sql, 'vocab_practice', study ?? problem(409, 'Choose a language first'), { title: null })
  })
  return context.json({ token: await tokenFor(context, id) })
})

const REJOINABLE = [...KINDS.map(({ path }) => path), 'onboarding'].join('|')
conversations.post(`/:path{${REJOINABLE}}/:id{[0-9]+}/connect`, async (context) => {
  const id = Number(context.req.param('id'))
  const [own] = await context.var.asCaller((sql) => sql`select from learning.conversations where id = ${id}`)
  if (!own) return problem(404, 'No such conversation')
  return context.json({ token: await tokenFor(context, id) })
})

const tokenFor = (context: Context<LearnerRequest>, id: number) =>
  createRoomToken({ id, learnerId: context.var.caller.learnerId })

async function createConversation(
  sql: Sql,
  kind: ConversationKind,
  { language, level }: { language: string; level: number },
  { title, details = {}, objectiveId }: Opening,
  nativeLanguage?: string,
) {
  const created = await sql<{ id: number }>`
    insert into learning.conversations (kind, language, level, native_language, voice, title, details, objective_id)
    values (${kind}, ${language}, ${level},
      coalesce(${nativeLanguage}, (select native_language from learning.users), 'English'),
      coalesce((select tutor_voice from learning.preferences), 'sage'), ${title}, ${details}, ${objectiveId})
    returning id`
  return only(created).id
}

// Lists: what was only opened and never held is no conversation.
conversations.get('/conversations', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, title, kind as type, created_at, duration, conversation_status from learning.conversations
    where language = ${language} and kind <> 'vocab_practice' and transcript <> '[]' order by created_at desc`,
  )
  return context.json(rows)
})

conversations.get('/conversations/all', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, title, created_at from learning.conversations
    where language = ${language} and kind <> 'vocab_practice' and transcript <> '[]' order by created_at desc`,
  )
  return context.json(rows)
})

conversations.get('/roleplays/recent', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, details->>'userRole' as user_role, details->>'aiRole' as ai_role, details->>'scenario' as scenario
    from learning.conversations where language = ${language} and kind = 'roleplay' order by id desc limit 10`,
  )
  return context.json(rows)
})

conversations.get('/lessons/recent', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, details->>'goal' as goal
    from learning.conversations where language = ${language} and kind = 'lesson' order by id desc limit 10`,
  )
  return context.json(rows)
})

conversations.delete('/:path{roleplays|lessons}/:id{[0-9]+}', async (context) => {
  const id = Number(context.req.param('id'))
  await context.var.asCaller((sql) => sql`delete from learning.conversations where id = ${id}`)
  return context.body(null, 204)
})

const Flag = z.object({ response: z.string(), mode: z.string() })

conversations.post('/conversations/:id{[0-9]+}/flag', async (context) => {
  const { response, mode } = await readBody(context, Flag)
  const id = Number(context.req.param('id'))
  await context.var.asCaller(
    (sql) => sql`
    insert into learning.flagged_responses (conversation_id, response, mode) values (${id}, ${response}, ${mode})`,
  )
  return context.body(null, 204)
})

const oneOf = <Item>(items: Item[]) => items[Math.floor(Math.random() * items.length)] as Item

conversations.post('/lessons/suggestions', (context) => context.json({ goal: oneOf(lessonLibrary).goal }))

conversations.post('/roleplays/suggestions', (context) => {
  const { user_role, ai_role, scenario } = oneOf(roleplayLibrary)
  return context.json({ user_role, ai_role, scenario })
})

const SuggestionRequest = z.object({
  conversationHistory: z.array(z.object({ role: z.enum(['user', 'assistant']), message: z.string() })),
  randomize: z.boolean().default(false),
})

conversations.post('/roleplays/response-suggestions', async (context) => {
  const { conversationHistory } = await readBody(context, SuggestionRequest)
  const asked = conversationHistory.findLast((turn) => turn.role === 'assistant')?.message ?? ''
  const { language, title } = await context.var.asCaller(async (sql) => {
    const [latest] = await sql<{ language: string; title: string }>`
      select language, title from learning.conversations order by id desc limit 1`
    return latest ?? problem(409, 'There is no conversation')
  })
  const scripted = scriptedLines(language).find((line) => line.reply && asked.includes(line.text))
  const example = oneOf(objectiveWords(language, 'English', title))
  return context.json({ suggestion: scripted?.reply ?? example.usage_context ?? example.text })
})
