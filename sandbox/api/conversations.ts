import { type Context, Hono } from 'hono'
import { z } from 'zod'
import type { ConversationDetails, ConversationKind } from '../conversationTypes.ts'
import { translateCourseToEnglish } from '../course/inSpanish.ts'
import { type Sql, singleRow } from '../database/database.ts'
import { fail, readBody } from '../httpErrors.ts'
import { createRoomToken } from '../room/token.ts'
import { type LearnerRequest, readStudiedLanguage } from './learner.ts'

/** Endpoints that create conversations, and issue tokens to rejoin them. */
export const conversations = new Hono<LearnerRequest>()

type ConversationSubject = { title: string | null; details?: ConversationDetails; objectiveId?: number }
type Kind = {
  path: string
  kind: ConversationKind
  /** Returns the title and details of the new conversation. */
  describe: (context: Context<LearnerRequest>, sql: Sql) => Promise<ConversationSubject>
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
    describe: async (_context, sql) => {
      const [objective] = await sql<{ id: number; title: string }>`
        select objectives.id, objectives.title from learning.objectives
        join learning.chapters on chapters.id = chapter_id join user_languages using (language)
        where is_active and chapters.status = 'active' and objectives.status = 'active'`
      if (!objective) return fail(409, 'The plan has no active objective')
      return { title: objective.title, objectiveId: objective.id }
    },
  },
  { path: 'free-chats', kind: 'free_chat', describe: async () => ({ title: 'Free chat' }) },
  {
    path: 'calibrations',
    kind: 'calibration',
    describe: async (context) => ({ title: 'Plan with Brimo', details: await readBody(context, Calibration) }),
  },
  {
    path: 'roleplays',
    kind: 'roleplay',
    describe: async (context) => {
      const details = translateCourseToEnglish(await readBody(context, Roleplay))
      return { title: details.scenario, details }
    },
  },
  {
    path: 'lessons',
    kind: 'lesson',
    describe: async (context) => {
      const { goal, overview, additional_instructions } = translateCourseToEnglish(await readBody(context, Lesson))
      return { title: goal, details: { goal, overview, additionalInstructions: additional_instructions ?? undefined } }
    },
  },
]

for (const { path, kind, describe } of KINDS) {
  conversations.post(`/${path}`, async (context) => {
    const id = await context.var.asCaller(async (sql) =>
      createConversation(sql, kind, await readStudiedLanguage(sql), await describe(context, sql)),
    )
    return context.json({ id, token: await issueToken(context, id) })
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
  return context.json({ id, token: await issueToken(context, id) })
})

conversations.post('/vocab/practice', async (context) => {
  const id = await context.var.asCaller(async (sql) =>
    createConversation(sql, 'vocab_practice', await readStudiedLanguage(sql), { title: null }),
  )
  return context.json({ token: await issueToken(context, id) })
})

const REJOINABLE_PATHS = [...KINDS.map(({ path }) => path), 'onboarding'].join('|')
conversations.post(`/:path{${REJOINABLE_PATHS}}/:id{[0-9]+}/connect`, async (context) => {
  const id = Number(context.req.param('id'))
  const [ownConversation] = await context.var.asCaller(
    (sql) => sql`select from learning.conversations where id = ${id}`,
  )
  if (!ownConversation) return fail(404, 'No such conversation')
  return context.json({ token: await issueToken(context, id) })
})

const Device = z.object({
  clientCapabilities: z.object({ serverTurnDetectionHandsFree: z.boolean() }).partial().optional(),
})

/** Creates the room token, and stores whether this device lets the server detect the end of a turn. */
async function issueToken(context: Context<LearnerRequest>, id: number) {
  const { clientCapabilities } = await readBody(context, Device)
  if (clientCapabilities) {
    const detectsTurns = clientCapabilities.serverTurnDetectionHandsFree ?? false
    await context.var.asCaller(
      (sql) => sql`update learning.conversations set detects_turns = ${detectsTurns} where id = ${id}`,
    )
  }
  return createRoomToken({ id, learnerId: context.var.caller.learnerId })
}

async function createConversation(
  sql: Sql,
  kind: ConversationKind,
  { language, level }: { language: string; level: number },
  { title, details = {}, objectiveId }: ConversationSubject,
  nativeLanguage?: string,
) {
  const created = await sql<{ id: number }>`
    insert into learning.conversations (kind, language, level, native_language, voice, title, details, objective_id)
    values (${kind}, ${language}, ${level},
      coalesce(${nativeLanguage}, (select native_language from learning.users), 'English'),
      coalesce((select tutor_voice from learning.preferences), 'sage'), ${title}, ${details}, ${objectiveId})
    returning id`
  return singleRow(created).id
}
