/*
 * Serves the shared library topics, and lists, adds and deletes the learner's own topics through
 * queries run by `asCaller`.
 */
import { Hono } from 'hono'
import { z } from 'zod'
import { libraryTopics } from '../course/topics.ts'
import { fail, readBody } from '../httpErrors.ts'
import { createOwnTopic, readOwnTopics } from '../topics.ts'
import type { LearnerRequest } from './learner.ts'

export const topics = new Hono<LearnerRequest>()

topics.get('/free-chats/topics', (context) => context.json({ topics: libraryTopics }))

topics.get('/user-topics', async (context) => {
  const language = context.req.query('language') ?? ''
  return context.json({ topics: await context.var.asCaller((sql) => readOwnTopics(sql, language)) })
})

/**
 * Trimming comes before the length check, so "  " is rejected and " tea " is passed on as "tea".
 */
const NewTopic = z.object({ text: z.string().trim().min(1), language: z.string() })

topics.post('/user-topics', async (context) => {
  const { text, language } = await readBody(context, NewTopic)
  return context.json({ topic: await context.var.asCaller((sql) => createOwnTopic(sql, language, text)) })
})

topics.delete('/user-topics/:id{[0-9]+}', async (context) => {
  const id = Number(context.req.param('id'))
  const deleted = await context.var.asCaller((sql) => sql`delete from learning.topics where id = ${id} returning id`)
  // `returning id` gives one row per deleted topic, so an empty result means that no row matched,
  // as when deleting the same id twice.
  return deleted.length > 0 ? context.body(null, 204) : fail(404, 'There is no such topic')
})
