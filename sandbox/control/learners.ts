import { z } from 'zod'
import { getTimeZone } from '../../src/core/time.ts'
import { Timezone } from '../api/fields.ts'
import { signIn } from '../auth/auth.ts'
import { GooglePerson, newGooglePerson } from '../auth/google.ts'
import { startSession } from '../auth/session.ts'
import { chaptersFor } from '../course/chapters.ts'
import { courseWords } from '../course/words.ts'
import { asLearner, asServer, type Sql } from '../database/database.ts'
import { advancePlan, replacePlan } from '../plans.ts'
import { findScene } from '../room/scripts/scenes.ts'
import { languageCode } from '../seeds/languages.ts'

export const NewLearner = z.strictObject({
  /**
   * `recordless`: has signed in, but has no account record.
   * `new`: has an account and a plan.
   * `returning`: has been learning for some weeks.
   */
  kind: z.enum(['recordless', 'new', 'returning']).default('returning'),
  name: z.string().optional(),
  language: z.string().default('Spanish'),
  nativeLanguage: z.string().default('English'),
  level: z.number().int().min(1).max(5).default(2),
  goal: z.string().default('Feel confident in everyday conversations'),
  /** Number of chapters that a `returning` learner has completed. */
  chapters: z.number().int().min(1).default(1),
  person: GooglePerson.optional(),
})
type NewLearner = z.infer<typeof NewLearner>

/** This machine's time zone. The app normally has the same one, and shows the practiced days in local time. */
const timeZone = Timezone.parse(getTimeZone())

/** Creates a learner with all their data, and a session to start the app with. */
export async function createLearner(options: NewLearner) {
  const person = options.person ?? newGooglePerson()
  if (options.name) person.name = options.name
  const account = await signIn(person)
  if (options.kind !== 'recordless') await asLearner(account.id, (sql) => createRecords(sql, person, options))
  if (options.kind === 'returning') await addWeeksOfProgress(account.id, options)
  return { session: await startSession(account), person }
}

async function createRecords(sql: Sql, person: GooglePerson, { language, nativeLanguage, level, goal }: NewLearner) {
  const [displayName] = person.name.split(' ')
  await sql`insert into learning.users (email, full_name, display_name, native_language, timezone)
    values (${person.email}, ${person.name}, ${displayName}, ${nativeLanguage}, ${timeZone})`
  await sql`insert into user_languages (language, level, goal, is_active) values (${language}, ${level}, ${goal}, true)`
  const insights = [
    { title: 'Everyday talks', description: 'You would like to speak without translating in your head.' },
    { title: 'A few minutes a day', description: 'Short talks fit best into your day.' },
  ]
  await replacePlan(sql, language, { goal, level, insights, seconds: 0 })
}

const PRACTICED_DAYS_AGO = [1, 2, 3, 4, 5, 6, 9, 10, 11, 15, 16, 22, 30, 31]
const SAVED_WORDS = 25
const MASTERED_WORDS = 3

/** Adds completed chapters, one objective of the next chapter, practiced days until yesterday, and saved words. */
async function addWeeksOfProgress(learnerId: string, { language, nativeLanguage, level, goal, chapters }: NewLearner) {
  await asLearner(learnerId, async (sql) => {
    for (const days of PRACTICED_DAYS_AGO)
      await sql`
        insert into user_practiced_days values (auth.uid(), (now() at time zone ${timeZone})::date - ${days}::int)`
    const words = courseWords(language, nativeLanguage).slice(0, SAVED_WORDS)
    for (const [index, word] of words.entries()) {
      await sql`
        insert into user_vocab (language, text, type, translation, romanization, tags, mastered, usage_context,
          usage_context_translation, created_at)
        values (${language}, ${word.text}, ${word.type}, ${word.translation}, ${word.romanization}, ${word.tags},
          ${index < MASTERED_WORDS}, ${word.usage_context}, ${word.usage_context_translation},
          now() - make_interval(days => ${(SAVED_WORDS - index - 1) * 2}))`
    }
  })

  const story = chaptersFor(goal)
  const objectivesOf = (index: number) => story[index % story.length]?.objectives ?? []
  const completedObjectives = [
    ...Array.from({ length: chapters }, (_, index) => objectivesOf(index)).flat(),
    ...objectivesOf(chapters).slice(0, 1),
  ]
  for (const [index, { title }] of completedObjectives.entries()) {
    const [objective] = await asServer<{ id: number }>`
      select id from learning.objectives where user_id = ${learnerId} and status = 'active'`
    if (!objective) return
    const scriptedLanguage = languageCode(language)
    // Both texts of a turn have the same id, so the app must not rely on ids.
    const transcript = findScene(title).lines.flatMap(({ tutor, learner }, turn) => [
      { id: `turn-${turn}`, role: 'assistant', transcript: tutor[scriptedLanguage] },
      { id: `turn-${turn}`, role: 'user', transcript: learner[scriptedLanguage] },
    ])
    const daysAgo = (completedObjectives.length - index) * 2
    await asServer`
      insert into learning.conversations (user_id, kind, language, native_language, level, voice, title, objective_id,
        transcript, conversation_status, duration, created_at, ended_at)
      values (${learnerId}, 'session', ${language}, ${nativeLanguage}, ${level}, 'sage', ${title}, ${objective.id},
        ${JSON.stringify(transcript)}::jsonb, 'ended', ${95 + index * 20},
        now() - make_interval(days => ${daysAgo}), now() - make_interval(days => ${daysAgo}))`
    await advancePlan(learnerId, language, objective.id)
    await asServer`
      update learning.objectives set completed_at = now() - make_interval(days => ${daysAgo}) where id = ${objective.id}`
  }
}

/** Creates two people to sign in as, if there are none: Ana with weeks of progress, and Leo without an account. */
export async function seedLearners() {
  const [known] = await asServer`select from auth.identities limit 1`
  if (known) return
  const ana = { sub: 'ana', name: 'Ana Bennett', email: 'ana@example.com' }
  const leo = { sub: 'leo', name: 'Leo Brandt', email: 'leo@example.com' }
  await createLearner(NewLearner.parse({ kind: 'returning', person: ana }))
  await createLearner(NewLearner.parse({ kind: 'recordless', person: leo }))
}
