/*
 * Reads and changes the caller's account record, languages and preferences. Each body is checked
 * against a schema before any SQL runs. For the account and the preferences, the schema also
 * supplies the column list, so its keys must be column names. Queries run through `asCaller`, and
 * several have no `where`, so they rely on it to narrow the rows to the caller's. Deleting the
 * account runs as the server instead, with an explicit id.
 */
import { raw } from '@electric-sql/pglite/template'
import { Hono } from 'hono'
import { z } from 'zod'
import { asServer, type Sql, singleRow } from '../database/database.ts'
import { fail, readBody } from '../httpErrors.ts'
import { Language, Level, Timezone } from './fields.ts'
import type { LearnerRequest } from './learner.ts'

export const user = new Hono<LearnerRequest>()

const OptionalText = z.string().nullish()

/**
 * `columnsOf` puts these keys into the SQL as raw text, which works because they come from the
 * schema and not from the request. The values travel as a parameter.
 */
const NewUser = z.object({
  email: z.string(),
  full_name: OptionalText,
  timezone: Timezone.nullish(),
  display_name: OptionalText,
  native_language: OptionalText,
  appsflyer_id: OptionalText,
})

/** Returns the columns that a request may set, as a comma-separated list for SQL. */
const columnsOf = (body: z.ZodObject) => raw`${Object.keys(body.shape).join(', ')}`

user.post('/users', async (context) => {
  const body = await readBody(context, NewUser)
  // Populating from a null record turns the JSON into a typed row. A field missing from the body
  // becomes null and is inserted as such, so a column default does not apply to it.
  const [record] = await context.var.asCaller(
    (sql) => sql`
    insert into learning.users (${columnsOf(NewUser)})
    select ${columnsOf(NewUser)} from jsonb_populate_record(null::learning.users, ${body}::jsonb) returning *`,
  )
  return context.json(record)
})

user.get('/user', async (context) => {
  const [record = null] = await context.var.asCaller((sql) => sql`select * from learning.users`)
  return context.json(record)
})

/**
 * Unlike `NewUser`, which drops unknown keys, this rejects them. A field may be left out to keep
 * its value, and the optional texts also accept null, which clears them.
 */
const UserPatch = NewUser.extend({ convo_tutorial: z.boolean(), show_lesson_tip: z.boolean() }).partial().strict()

user.patch('/user', async (context) => {
  const patch = await readBody(context, UserPatch)
  // Populating starts from the current row, so `{"show_lesson_tip": false}` changes that column
  // and writes the others back as they were. With a null record, as in the insert, they would be
  // erased.
  const [record] = await context.var.asCaller(
    (sql) => sql`
    update learning.users
    set (${columnsOf(UserPatch)}) = (
      select ${columnsOf(UserPatch)} from jsonb_populate_record(users, ${patch}::jsonb))
    returning *`,
  )
  return record ? context.json(record) : fail(404, 'There is no account yet')
})

user.delete('/user', async (context) => {
  // Also deletes all other rows of the learner (`on delete cascade`).
  await asServer`delete from auth.users where id = ${context.var.caller.learnerId}`
  return context.body(null, 204)
})

user.patch('/user/native-language', async (context) => {
  const { targetNativeLanguage } = await readBody(context, z.object({ targetNativeLanguage: Language }))
  await context.var.asCaller((sql) => sql`update learning.users set native_language = ${targetNativeLanguage}`)
  return context.body(null, 204)
})

user.patch('/user/language', async (context) => {
  const { language } = await readBody(context, z.object({ language: Language }))
  return context.json(await context.var.asCaller((sql) => activateLanguage(sql, language)))
})

const LanguageOnboarding = z.object({
  language: Language,
  level: Level,
  goal: OptionalText,
  daily_learning_goal: OptionalText,
  target_area: OptionalText,
})

user.post('/user/language/onboarding', async (context) => {
  const body = await readBody(context, LanguageOnboarding)
  // The row has to exist before `activateLanguage` looks for it. Repeating the onboarding for a
  // language overwrites its level and goals instead of adding a second row.
  const active = await context.var.asCaller(async (sql) => {
    await sql`
      insert into user_languages (language, level, goal, daily_learning_goal, target_area)
      values (${body.language}, ${body.level}, ${body.goal}, ${body.daily_learning_goal}, ${body.target_area})
      on conflict (user_id, language) do update set level = excluded.level, goal = excluded.goal,
        daily_learning_goal = excluded.daily_learning_goal, target_area = excluded.target_area`
    return activateLanguage(sql, body.language)
  })
  return context.json(active)
})

/**
 * Switches off the active language before switching on the new one. In the reverse order, the
 * first statement would switch the new one off again. From Spanish to French, Spanish becomes
 * inactive, then French active. A language without a row ends in a 404.
 */
async function activateLanguage(sql: Sql, language: string) {
  await sql`update user_languages set is_active = false where is_active`
  const [active] = await sql`
    update user_languages set is_active = true where language = ${language} returning language, level`
  return active ?? fail(404, `You have not started ${language} yet`)
}

const PreferencesPatch = z
  .object({
    tutor_voice: z.enum(['sage', 'verse', 'coral', 'ash']),
    language_preferences: z.record(z.string(), z.record(z.string(), z.boolean())).nullable(),
    hands_free_mode: z.boolean(),
    show_tip: z.boolean(),
    show_subtitles: z.boolean(),
    teaching_style: z.enum(['encouraging', 'balanced', 'strict']),
  })
  .partial()
  .strict()

user.get('/user/preferences', async (context) => {
  const [preferences = null] = await context.var.asCaller((sql) => sql`select * from learning.preferences`)
  return context.json(preferences)
})

user.patch('/user/preferences', async (context) => {
  const patch = await readBody(context, PreferencesPatch)
  // The insert creates the row on the first change and does nothing later, so the update has a row
  // to return to `singleRow`. Until then, the GET endpoint returns null.
  const preferences = await context.var.asCaller(async (sql) => {
    await sql`insert into learning.preferences default values on conflict do nothing`
    return singleRow(
      await sql`
      update learning.preferences
      set (${columnsOf(PreferencesPatch)}) = (
        select ${columnsOf(PreferencesPatch)} from jsonb_populate_record(preferences, ${patch}::jsonb))
      returning *`,
    )
  })
  return context.json(preferences)
})
