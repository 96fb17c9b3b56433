/*
 * Exposes the sandbox's shared in-memory state over HTTP. The handlers change `liveSettings`,
 * `faults` and `planOverrides` in place, so code that imports the same objects sees the change
 * when it next reads them. Faults added here are used up by `applyFaults`, while settings and plan
 * overrides stay until another request changes them.
 */
import { Hono } from 'hono'
import { z } from 'zod'
import { createGoogleToken, GooglePerson, listGooglePeople } from '../auth/google.ts'
import { events } from '../flags/flags.ts'
import { readBody } from '../httpErrors.ts'
import { planOverrides } from '../plans.ts'
import { liveSettings } from '../settings.ts'
import { closeWordSockets } from '../sockets/words.ts'
import { Fault, faults } from './faults.ts'
import { createLearner, NewLearner } from './learners.ts'

/** Creates learners, states and faults on demand, for tests and for trying out rare situations. */
export const control = new Hono()

control.get('/', (context) => context.json({ ...liveSettings, faults }))

// The schemas are strict, so that a misspelt name is an error.
const State = z
  .strictObject({
    flags: z.record(z.string(), z.union([z.string(), z.boolean()])),
    appStatus: z.strictObject({ status: z.string(), title: z.string(), message: z.string() }),
    tutorPace: z.number().int().positive(),
  })
  .partial()

control.post('/', async (context) => {
  // Replaces only the settings that were sent, but each one as a whole: new `flags` are not merged
  // with the earlier ones.
  Object.assign(liveSettings, await readBody(context, State))
  return context.redirect('/control', 303)
})

control.post('/faults', async (context) => {
  faults.push(await readBody(context, Fault))
  return context.json(faults)
})

control.delete('/faults', (context) => {
  // Empties the array itself, because `applyFaults` reads the same one.
  faults.length = 0
  return context.json(faults)
})

control.post('/learners', async (context) => context.json(await createLearner(await readBody(context, NewLearner))))

const PlanState = z.strictObject({
  status: z.enum(['failed', 'empty', 'generating']).nullish(),
  seconds: z.number().nonnegative().optional(),
})

control.post('/learners/:id/plan', async (context) => {
  const { status, seconds } = await readBody(context, PlanState)
  const learner = context.req.param('id')
  // A null status removes the override, while an omitted one leaves it alone. `{"seconds": 0}`
  // therefore keeps the status and still stores 0.
  if (status) planOverrides.statusByLearner.set(learner, status)
  if (status === null) planOverrides.statusByLearner.delete(learner)
  if (seconds !== undefined) planOverrides.secondsByLearner.set(learner, seconds)
  return context.json({ status, seconds })
})

/** Replaces Google's sign-in window: GET lists the accounts, POST returns an ID token for one. */
control.get('/google', async (context) => context.json(await listGooglePeople()))

control.post('/google', async (context) => {
  const { rejected, ...person } = await readBody(context, GooglePerson.extend({ rejected: z.boolean().default(false) }))
  const idToken = await createGoogleToken(person)
  // A rejected token is signed normally and then loses its last four characters, so it differs
  // from what was signed.
  return context.json({ idToken: rejected ? idToken.slice(0, -4) : idToken })
})

control.get('/events', (context) => context.json(events))

const Closing = z.strictObject({ code: z.number().int().default(4000), learner: z.string().optional() })

control.post('/sockets', async (context) => {
  const closing = await readBody(context, Closing)
  closeWordSockets(closing)
  // Echoes the request with defaults filled in: `{}` returns `{"code": 4000}`.
  return context.json(closing)
})
