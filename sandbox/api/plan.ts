/*
 * Reads, drafts and replaces the plan for a studied language. In onboarding, `planDraft` returns a
 * draft in the learner's native language, and the app later posts it back to be stored in English
 * under the active language. The other replacements name their language and let `replacePlan` make
 * the content. `planOverrides` is shared with `plans.ts` and can change the status of a plan for a
 * learner, so each route that replaces a plan also sets or clears it.
 */
import { Hono } from 'hono'
import { z } from 'zod'
import { readCaller } from '../auth/session.ts'
import { translateCourseTo, translateCourseToEnglish } from '../course/inSpanish.ts'
import { fail, readBody } from '../httpErrors.ts'
import { buildSeconds, draftPlan, planOverrides, readPlan, replacePlan } from '../plans.ts'
import { Level } from './fields.ts'
import { type LearnerRequest, readStudiedLanguage } from './learner.ts'

export const plan = new Hono<LearnerRequest>()

const Insights = z.array(z.object({ title: z.string(), description: z.string() })).nullable()

plan.get('/user/plan', async (context) => {
  const { learnerId } = context.var.caller
  const language = context.req.query('language') ?? fail(400, 'Which language?')
  return context.json(await context.var.asCaller((sql) => readPlan(sql, learnerId, language)))
})

plan.get('/user/plan/exists', async (context) => {
  const language = context.req.query('language') ?? fail(400, 'Which language?')
  // Selects no columns, because only the number of rows matters.
  const found = await context.var.asCaller((sql) => sql`select from learning.plans where language = ${language}`)
  return context.json({ exists: found.length > 0 })
})

const DraftRequest = z.object({ language: z.string(), goal: z.string(), level: Level, native_language: z.string() })

/** Needs no session, because the classic onboarding drafts a plan before the learner signs in. */
export const planDraft = new Hono()

planDraft.post('/user/plan/onboarding/generate', async (context) => {
  const { goal, native_language } = await readBody(context, DraftRequest)
  // The token is optional here: without a caller, `buildSeconds` gets undefined instead of a
  // learner's ID.
  const caller = await readCaller(context.req.header('Authorization'))
  // Translates here, with the language from the body, because `translateCourseTexts` is registered
  // after this route and doesn't reach it.
  return context.json(translateCourseTo(native_language, await draftPlan(goal, buildSeconds(caller?.learnerId))))
})

const DraftedPlan = z.object({
  plan_outline: z.object({ unifying_plot: z.string() }),
  chapter_directive: z.object({
    title: z.string(),
    objectives: z.array(z.object({ title: z.string(), emoji: z.string() })).min(1),
  }),
  draft_chapters: z.array(z.string()),
  insights: Insights.optional(),
})

const COPY_DELAY_MS = 1000

plan.post('/user/plan/onboarding', async (context) => {
  const { learnerId } = context.var.caller
  // Takes `insights` out first, so that they are stored as sent, while the rest of the draft is
  // translated back to English.
  const { insights = null, ...draft } = await readBody(context, DraftedPlan)
  const { plan_outline, chapter_directive, draft_chapters } = translateCourseToEnglish(draft)
  await context.var.asCaller(async (sql) => {
    // The draft has no language, goal or level, so they come from the active language. Without
    // one, this ends in a 409 before the plan is touched.
    const { language, goal, level } = await readStudiedLanguage(sql)
    const chapter = { ...chapter_directive, description: plan_outline.unifying_plot }
    // The content is already drafted, so 0 seconds are left for building it, unlike in the
    // replacement below, which asks `buildSeconds`.
    await replacePlan(sql, language, { goal, level, insights, chapter, drafts: draft_chapters, seconds: 0 })
  })
  // The plan can only be read a little later, as on servers that read from a copy of their database.
  planOverrides.statusByLearner.set(learnerId, 'empty')
  setTimeout(() => planOverrides.statusByLearner.delete(learnerId), COPY_DELAY_MS)
  return context.json({ success: true })
})

const PlanRequest = z.object({
  language: z.string(),
  goal: z.string().optional(),
  level: Level.optional(),
  insights: Insights.optional(),
})

// All three replace the plan. A goal or level that is not sent stays the same.
plan.on('POST', ['/user/plan/generate', '/user/plan/reset', '/user/plan/calibrate'], async (context) => {
  // `change` holds just the fields that were sent, which the merge below depends on.
  const { language, insights = null, ...change } = await readBody(context, PlanRequest)
  const { learnerId } = context.var.caller
  // Ends the delay after onboarding early. Otherwise its "empty" status could still apply to the
  // new plan for up to a second.
  planOverrides.statusByLearner.delete(learnerId)
  await context.var.asCaller(async (sql) => {
    // Sent fields win over stored ones: with a stored level of 2 and goal "travel", a body with
    // level 3 gives level 3 and "travel". A language that the learner doesn't study ends in a 409
    // before anything is written.
    const studied = { ...(await readStudiedLanguage(sql, language)), ...change }
    await sql`update user_languages set goal = ${studied.goal}, level = ${studied.level} where language = ${language}`
    await replacePlan(sql, language, { ...studied, insights, seconds: buildSeconds(learnerId) })
  })
  return context.json({ success: true })
})
