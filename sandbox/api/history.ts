/*
 * Lists past conversations, deletes roleplays and lessons, and stores answers that a learner has
 * flagged. None of the queries names the learner: they run through `asCaller`, so the caller's
 * database rights decide which rows exist for them. The app gets the rows as selected, so the
 * column aliases in the SQL are the field names of the JSON.
 */
import { Hono } from 'hono'
import { z } from 'zod'
import { fail, readBody } from '../httpErrors.ts'
import type { LearnerRequest } from './learner.ts'

/** Endpoints for past conversations. */
export const history = new Hono<LearnerRequest>()

history.on('GET', ['/conversations', '/conversations/all'], async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, title, kind as type, created_at, duration, conversation_status from learning.conversations
    where language = ${language} and kind <> 'vocab_practice' and transcript <> '[]' order by created_at desc`,
  )
  return context.json(rows)
})

// Newest first by `id`, at most 10. Unlike the list above, this doesn't ask for a transcript, so a
// roleplay is included as soon as it has been created.
history.get('/roleplays/recent', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, details->>'userRole' as user_role, details->>'aiRole' as ai_role, details->>'scenario' as scenario
    from learning.conversations where language = ${language} and kind = 'roleplay' order by id desc limit 10`,
  )
  return context.json(rows)
})

history.get('/lessons/recent', async (context) => {
  const language = context.req.query('language')
  const rows = await context.var.asCaller(
    (sql) => sql`
    select id, details->>'goal' as goal
    from learning.conversations where language = ${language} and kind = 'lesson' order by id desc limit 10`,
  )
  return context.json(rows)
})

history.delete('/:path{roleplays|lessons}/:id{[0-9]+}', async (context) => {
  const id = Number(context.req.param('id'))
  const deleted = await context.var.asCaller(
    (sql) => sql`delete from learning.conversations where id = ${id} returning id`,
  )
  // `returning id` yields a row only if something was deleted. A second request for the same
  // conversation therefore gets 404.
  return deleted.length > 0 ? context.body(null, 204) : fail(404, 'There is no such conversation')
})

const Flag = z.object({ response: z.string(), mode: z.string() })

history.post('/conversations/:id{[0-9]+}/flag', async (context) => {
  const { response, mode } = await readBody(context, Flag)
  const id = Number(context.req.param('id'))
  // Selects the conversation with the learner's rights: a foreign key alone would also accept the conversations of
  // others.
  const [flagged] = await context.var.asCaller(
    (sql) => sql`
    insert into learning.flagged_responses (conversation_id, response, mode)
    select id, ${response}, ${mode} from learning.conversations where id = ${id} returning id`,
  )
  // With an unknown `id`, the `select` finds nothing, so nothing is inserted and `flagged` is
  // undefined.
  return flagged ? context.body(null, 204) : fail(404, 'No such conversation')
})
