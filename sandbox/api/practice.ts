import { Hono } from 'hono'
import { z } from 'zod'
import { type Sql, singleRow } from '../database/database.ts'
import { readBody } from '../httpErrors.ts'
import { Language, Timezone } from './fields.ts'
import type { LearnerRequest } from './learner.ts'

/** Endpoints for the streak, for completed practice and for the learner's statistics. */
export const practice = new Hono<LearnerRequest>()

practice.get('/user/streak', async (context) => {
  const streak = await context.var.asCaller(readStreak)
  return context.json({
    streak: streak.current,
    hasPracticedToday: streak.practicedToday,
    streakWasBroken: streak.wasBroken,
    streakExpiresAt: streak.expiresAt,
  })
})

const Practice = z.object({
  type: z.string(),
  language: Language,
  duration: z.number().nonnegative(),
  timezone: Timezone.default('UTC'),
})

practice.post('/user/practice', async (context) => {
  const { type, language, duration, timezone } = await readBody(context, Practice)
  const result = await context.var.asCaller(async (sql) => {
    await sql`insert into learning.practices (type, language, duration)
      values (${type}, ${language}, ${Math.round(duration)})`
    // The practiced day is the date in the learner's time zone.
    const firstOfDay = await sql`
      insert into user_practiced_days (practiced_day) values ((now() at time zone ${timezone})::date)
      on conflict do nothing returning practiced_day`
    await sql`update learning.users set timezone = ${timezone}`
    return { streak: await readStreak(sql), streakIncreased: firstOfDay.length > 0 }
  })
  const { streak, streakIncreased } = result
  return context.json({ newStreak: streak.current, streakIncreased, streakExpiresAt: streak.expiresAt })
})

practice.get('/user/stats', async (context) => {
  const stats = await context.var.asCaller(async (sql) => {
    const talks = singleRow(
      await sql<{ count: number; seconds: number }>`
      select count(*)::int as count, coalesce(sum(duration), 0)::int as seconds from learning.conversations
      where conversation_status = 'ended' and kind not in ('onboarding', 'vocab_practice')`,
    )
    return { talks, streak: await readStreak(sql) }
  })
  return context.json({
    total_convos: stats.talks.count,
    total_speaking_time: stats.talks.seconds,
    current_streak: stats.streak.current,
    longest_streak: stats.streak.longest,
  })
})

type Streak = {
  current: number
  longest: number
  practicedToday: boolean
  wasBroken: boolean
  expiresAt: Date | null
}

/** Returns the learner's streak: days in a row on their own calendar. A whole day without practice ends it. */
async function readStreak(sql: Sql) {
  return singleRow(
    await sql<Streak>`
    with calendar as (
      select timezone, (now() at time zone timezone)::date as today
      from (select coalesce((select timezone from learning.users), 'UTC') as timezone) learner
    ),
    -- For consecutive days, the date minus the row number is the same.
    runs as (
      select count(*)::int as length, max(practiced_day) as last_day
      from (select practiced_day, practiced_day - (row_number() over (order by practiced_day))::int as run
            from user_practiced_days) days
      group by run
    )
    select coalesce(alive.length, 0) as current,
      coalesce((select max(length) from runs), 0) as longest,
      coalesce(alive.last_day = today, false) as "practicedToday",
      alive.length is null and exists (select from runs) as "wasBroken",
      (alive.last_day + 2)::timestamp at time zone timezone as "expiresAt"
    from calendar left join runs alive on alive.last_day >= today - 1`,
  )
}
