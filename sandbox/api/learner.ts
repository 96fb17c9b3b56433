import { createMiddleware } from 'hono/factory'
import { type Caller, readCaller } from '../auth/session.ts'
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
