/*
 * Computes a learner's streak in a single query, by grouping the practiced days into runs and
 * picking the run that reaches yesterday or today.
 */
import { type Sql, singleRow } from './database/database.ts'

export type Streak = {
  current: number
  longest: number
  practicedToday: boolean
  /**
   * True if there was a run once but none is alive now. Someone who has never practiced gets
   * false.
   */
  wasBroken: boolean
  /**
   * Null without a living run. After practice on the 12th, the streak ends when the 14th begins in
   * the learner's time zone.
   */
  expiresAt: Date | null
}

/** Returns the learner's streak: days in a row on their own calendar. A whole day without practice ends it. */
export async function readStreak(sql: Sql) {
  // There is no filter by learner, so `sql` must already be limited to one. For the 10th, 11th and
  // 12th, the row numbers 1, 2 and 3 all give the 9th, hence one run of length 3.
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
