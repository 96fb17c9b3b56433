import { createMiddleware } from 'hono/factory'
import { type Caller, readCaller } from '../auth/session.ts'
import { courseIn } from '../course/inSpanish.ts'
import { asLearner, type Sql } from '../database/database.ts'
import { problem } from '../problem.ts'

export type LearnerRequest = {
  Variables: {
    caller: Caller
    /** Work on the database with the caller's rights. */
    asCaller: <Result>(work: (sql: Sql) => Promise<Result>) => Promise<Result>
  }
}

/** Lets only requests with a valid access token through. */
export const requireLearner = createMiddleware<LearnerRequest>(async (context, next) => {
  const caller = await readCaller(context.req.header('Authorization'))
  if (!caller) return problem(401, 'The access token is missing, invalid or expired')
  context.set('caller', caller)
  context.set('asCaller', (work) => asLearner(caller.learnerId, work))
  return next()
})

/** Whoever has the app in Spanish reads about the course in Spanish, too. */
export const translateCourse = createMiddleware<LearnerRequest>(async (context, next) => {
  await next()
  if (!context.res.headers.get('Content-Type')?.startsWith('application/json')) return
  const [learner] = await context.var.asCaller(
    (sql) => sql<{ native_language: string }>`select native_language from learning.users`,
  )
  context.res = context.json(courseIn(learner?.native_language, await context.res.json()), context.res)
})
