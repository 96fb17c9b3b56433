import type { MiddlewareHandler } from 'hono'
import { z } from 'zod'
import { readCaller } from '../auth/session.ts'

/** What the next requests to a path get in place of their answer. */
export const Fault = z.object({
  path: z.string(),
  method: z.string().optional(),
  /** Spares every other learner, but nobody who isn't signed in: it may be them. */
  learner: z.string().optional(),
  times: z.number().int().positive().default(1),
  delay: z.number().nonnegative().default(0),
  status: z.number().int().min(200).max(599).optional(),
  /** Answers with text that is not JSON. */
  broken: z.boolean().default(false),
})
export type Fault = z.infer<typeof Fault>

export const faults: Fault[] = []

/** `delay` alone makes an answer late; with a status or a broken body the request is not carried out. */
export const applyFaults: MiddlewareHandler = async (context, next) => {
  const { method, path } = context.req
  const due = faults.filter((one) => path.endsWith(one.path) && (one.method ?? method) === method)
  if (due.length === 0 || method === 'OPTIONS') return next()
  const { learnerId } = (await readCaller(context.req.header('Authorization'))) ?? {}
  const fault = due.find(({ learner, times }) => times > 0 && (!learner || !learnerId || learner === learnerId))
  if (!fault) return next()
  fault.times -= 1
  if (fault.times === 0) faults.splice(faults.indexOf(fault), 1)

  await new Promise((resolve) => setTimeout(resolve, fault.delay))
  if (fault.broken) return new Response('{"broken', { status: fault.status ?? 200 })
  if (fault.status)
    return Response.json({ error: `Fault ${fault.status}`, message: `Fault ${fault.status}` }, { status: fault.status })
  return next()
}

/** Misbehaviour of the voice room and its tutor. */
export const roomFaults = {
  /** The tutor never answers `end_conversation`. */
  silentEnd: false,
  /** The tutor ends the conversation by itself after its next turn. */
  endsByItself: false,
  /** No answer to a hand-over within the time that the app waits. */
  withholdRouter: false,
  failExplain: false,
  /** The tutor leaves it to the device to find the end of a hands-free turn. */
  missesTurns: false,
  /** The vocabulary coach accepts no answer. */
  wrongAnswers: false,
}

/** How many times faster than life the tutor talks: a long conversation can be tried in a short time. */
export const tutorPace = { factor: 1 }
