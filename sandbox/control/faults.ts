import type { MiddlewareHandler } from 'hono'
import { z } from 'zod'
import { isFromVisitor, readCaller } from '../auth/session.ts'

/** Delays or fails the next requests to a path. */
export const Fault = z.strictObject({
  path: z.string(),
  method: z.string().optional(),
  /** Limits the fault to this learner, and to requests without a session, which could come from them. */
  learner: z.string().optional(),
  times: z.number().int().positive().default(1),
  delay: z.number().nonnegative().default(0),
  status: z.number().int().min(200).max(599).optional(),
  /** Responds with invalid JSON. */
  broken: z.boolean().default(false),
})
export type Fault = z.infer<typeof Fault>

export const faults: Fault[] = []

/** A fault with `status` or `broken` replaces the request. With only `delay`, the request runs after that many ms. */
export const applyFaults: MiddlewareHandler = async (context, next) => {
  const { method, path } = context.req
  const matching = faults.filter((one) => path.endsWith(one.path) && (one.method ?? method) === method)
  if (matching.length === 0 || method === 'OPTIONS') return next()
  const isVisitor = isFromVisitor(context)
  const caller = isVisitor ? null : await readCaller(context.req.header('Authorization'))
  const fault = matching.find(
    ({ learner, times }) => times > 0 && (!learner || isVisitor || learner === caller?.learnerId),
  )
  if (!fault) return next()
  fault.times -= 1
  if (fault.times === 0) faults.splice(faults.indexOf(fault), 1)

  await new Promise((resolve) => setTimeout(resolve, fault.delay))
  if (fault.broken) return new Response('{"broken', { status: fault.status ?? 200 })
  if (fault.status)
    return Response.json({ error: `Fault ${fault.status}`, message: `Fault ${fault.status}` }, { status: fault.status })
  return next()
}
