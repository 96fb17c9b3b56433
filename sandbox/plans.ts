import { setTimeout as wait } from 'node:timers/promises'
import { chaptersFor } from './course/chapters.ts'
import { objectiveWords } from './course/words.ts'
import { asLearner, type Sql, singleRow } from './database/database.ts'

type Insight = { title: string; description: string }
type NewChapter = { title: string; description: string; objectives: { title: string; emoji: string }[] }

/** Set at `/control`, to show any state of a plan. */
export const planOverrides = {
  /** Time that building a plan takes, in seconds. Default: `BUILD_SECONDS`. */
  secondsByLearner: new Map<string, number>(),
  /** State to show instead of the real one, by learner. Requesting a new plan removes it. */
  statusByLearner: new Map<string, 'failed' | 'empty' | 'generating'>(),
}

const BUILD_SECONDS = 4

/** Returns how many seconds building a plan takes for this learner. */
export const buildSeconds = (learnerId = '') => planOverrides.secondsByLearner.get(learnerId) ?? BUILD_SECONDS

/** Returns the plan that the onboarding shows before there is an account. Stores nothing. */
export async function draftPlan(goal: string, seconds: number) {
  await wait(seconds * 1000)
  const [first, ...later] = chaptersFor(goal)
  // The app sends the texts of an objective back, and shows only its title.
  const objectives = first.objectives.map(({ emoji, title }) => {
    return { emoji, title, setup: title, learning: title, practice: title, roleplay: title }
  })
  return {
    plan_outline: {
      unifying_plot: 'A new city, a new language, and Brimo, who knows everyone in it.',
      subplots: [first, ...later].slice(0, 2).map(({ title, description }) => ({ name: title, description })),
    },
    chapter_directive: { title: first.title, objectives },
    draft_chapters: later.map((chapter) => chapter.title),
  }
}

/** Replaces the learner's plan. Chapters of the old plan stay in the history. */
export async function replacePlan(
  sql: Sql,
  language: string,
  plan: {
    goal: string
    level: number
    insights: Insight[] | null
    chapter?: NewChapter
    drafts?: string[]
    seconds: number
  },
) {
  await sql`update learning.objectives set status = 'stopped' where status = 'active' and chapter_id in
    (select id from learning.chapters where language = ${language})`
  await sql`update learning.chapters set status = 'stopped' where language = ${language} and status = 'active'`
  await sql`update learning.chapters set in_plan = false where language = ${language}`

  const [first, ...later] = chaptersFor(plan.goal)
  const drafts = plan.drafts ?? later.map((chapter) => chapter.title)
  await sql`
    insert into learning.plans (language, goal, level, insights, draft_chapters, ready_at)
    values (${language}, ${plan.goal}, ${plan.level}, ${JSON.stringify(plan.insights)}::jsonb, ${drafts},
      now() + make_interval(secs => ${plan.seconds}))
    on conflict (user_id, language) do update set goal = excluded.goal, level = excluded.level,
      insights = excluded.insights, draft_chapters = excluded.draft_chapters, ready_at = excluded.ready_at`
  await startChapter(sql, language, plan.chapter ?? first)
}

/** Completes an objective and activates the next one. After the last objective, the next chapter starts. */
export function advancePlan(learnerId: string, language: string, objectiveId: number) {
  return asLearner(learnerId, async (sql) => {
    const [done] = await sql<{ chapter_id: number; order_index: number }>`
      update learning.objectives set status = 'completed', completed_at = now()
      where id = ${objectiveId} and status = 'active' returning chapter_id, order_index`
    if (!done) return
    const [next] = await sql`
      update learning.objectives set status = 'active'
      where chapter_id = ${done.chapter_id} and order_index = ${done.order_index + 1} returning id`
    if (next) return

    await sql`update learning.chapters set status = 'completed' where id = ${done.chapter_id}`
    const plan = singleRow(
      await sql<{ goal: string; draft_chapters: string[] }>`
      select goal, draft_chapters from learning.plans where language = ${language}`,
    )
    // After the last draft, start again with the first chapter.
    const chapters = chaptersFor(plan.goal)
    const titles = plan.draft_chapters.length > 0 ? plan.draft_chapters : chapters.map((chapter) => chapter.title)
    const [title, ...drafts] = titles
    await sql`update learning.plans set draft_chapters = ${drafts} where language = ${language}`
    await startChapter(sql, language, chapters.find((chapter) => chapter.title === title) ?? chapters[0])
  })
}

async function startChapter(sql: Sql, language: string, { title, description, objectives }: NewChapter) {
  const words = objectives.flatMap((objective) => objectiveWords(language, 'English', objective.title))
  const vocabCount = words.filter((word) => word.type === 'word').length
  const chapter = singleRow(
    await sql<{ id: number }>`
    insert into learning.chapters (language, title, description, vocab_count, phrase_count)
    values (${language}, ${title}, ${description}, ${vocabCount}, ${words.length - vocabCount}) returning id`,
  )
  for (const [index, objective] of objectives.entries()) {
    await sql`insert into learning.objectives (chapter_id, order_index, title, emoji, status)
      values (${chapter.id}, ${index}, ${objective.title}, ${objective.emoji}, ${index === 0 ? 'active' : 'inactive'})`
  }
}

type StoredChapter = { status: string; in_plan: boolean }

/** Returns the plan in the format of the app's API. */
export async function readPlan(sql: Sql, learnerId: string, language: string) {
  const forcedStatus = planOverrides.statusByLearner.get(learnerId)
  if (forcedStatus) return { status: forcedStatus }
  const [plan] = await sql<{ draft_chapters: string[]; insights: Insight[] | null; is_ready: boolean }>`
    select draft_chapters, insights, ready_at <= now() as is_ready from learning.plans where language = ${language}`
  if (!plan) return { status: 'empty' }
  if (!plan.is_ready) return { status: 'generating' }

  const chapters = await sql<StoredChapter>`
    select id, title, description, vocab_count, phrase_count, status, in_plan, (
      select json_agg(objective order by order_index) from (
        select id, title, emoji, status, order_index, array(
          select json_build_object('id', id) from learning.conversations where objective_id = objectives.id order by id
        ) as conversations
        from learning.objectives where chapter_id = chapters.id
      ) objective
    ) as objectives
    from learning.chapters where language = ${language} order by id`
  const active = chapters.find((chapter) => chapter.status === 'active')
  return {
    status: 'ready',
    historical_chapters: chapters.filter((chapter) => chapter !== active),
    completed_chapters: chapters.filter((chapter) => chapter.status === 'completed' && chapter.in_plan),
    active_chapter: { ...active, draft_chapters: plan.draft_chapters },
    insights: plan.insights,
  }
}
