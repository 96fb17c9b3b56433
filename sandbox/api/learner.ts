import { createMiddleware } from 'hono/factory'
import { type Caller, isSessionOpen, readCaller } from '../auth/session.ts'
import { translateCourseTo } from '../course/inSpanish.ts'
import { asLearner, type Sql } from '../database/database.ts'
import { fail } from '../httpErrors.ts'

export type LearnerRequest = {
  Variables: {
    caller: Caller
    /** Runs `work` on the database with the caller's rights. */
    asCaller: <Result>(work: (sql: Sql) => Promise<Result>) => Promise<Result>
  }
}

/** Rejects requests without a valid access token, or if its session has ended. */
export const requireLearner = createMiddleware<LearnerRequest>(async (context, next) => {
  const caller = await readCaller(context.req.header('Authorization'))
  if (!caller || !(await isSessionOpen(caller))) return fail(401, 'The access token is missing, invalid or expired')
  context.set('caller', caller)
  context.set('asCaller', (work) => asLearner(caller.learnerId, work))
  return next()
})

/** Translates course texts in JSON responses into the learner's native language. */
export const translateCourseTexts = createMiddleware<LearnerRequest>(async (context, next) => {
  await next()
  if (!context.res.headers.get('Content-Type')?.startsWith('application/json')) return
  const nativeLanguage = await context.var.asCaller(readNativeLanguage)
  context.res = context.json(translateCourseTo(nativeLanguage, await context.res.json()), context.res)
})

export async function readNativeLanguage(sql: Sql) {
  const [user] = await sql<{ native_language: string | null }>`select native_language from learning.users`
  return user?.native_language ?? 'English'
}

type StudiedLanguage = { language: string; goal: string; level: number }

/** Returns the goal and level of one language. Default: the active language. */
export async function readStudiedLanguage(sql: Sql, language: string | null = null) {
  const [studied] = await sql<StudiedLanguage>`
    select language, coalesce(goal, '') as goal, level from user_languages
    where case when ${language}::text is null then is_active else language = ${language} end`
  return studied ?? fail(409, 'Choose a language first')
}
