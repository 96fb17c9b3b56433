import { Hono } from 'hono'
import { readCaller } from '../auth/session.ts'
import { asLearner } from '../database/database.ts'
import { fail } from '../httpErrors.ts'

/** Replaces the Supabase Edge Functions that the app calls. */
export const functions = new Hono()

/** Returns the number of enabled reminders. Schedules none, because the sandbox has no push service. */
functions.post('/schedule-notifications', async (context) => {
  const caller = await readCaller(context.req.header('Authorization'))
  if (!caller) return fail(401, 'The access token is missing, invalid or expired')
  const reminders = await asLearner(
    caller.learnerId,
    (sql) => sql`
    select type, preferred_time, timezone from user_notification_settings where enabled`,
  )
  return context.json({ scheduled: reminders.length })
})
