import type { Context } from 'hono'
import { HTTPException } from 'hono/http-exception'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { z } from 'zod'

/** Ends the request with a status and a text that the caller may read. */
export function problem(status: ContentfulStatusCode, message: string): never {
  throw new HTTPException(status, { message })
}

/** The request's JSON body in the form of the schema, or 400 with the first thing that is wrong with it. */
export async function readBody<Schema extends z.ZodType>(context: Context, schema: Schema): Promise<z.infer<Schema>> {
  const text = await context.req.text()
  const body = schema.safeParse(parseJson(text || '{}'))
  if (body.success) return body.data
  const [issue] = body.error.issues
  return problem(400, `${issue?.path.join('.') || 'body'}: ${issue?.message}`)
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return problem(400, 'The body is not valid JSON')
  }
}

/** What Postgres refuses, as the status that the hosted backend gives it. */
const DATABASE_STATUS: Record<string, ContentfulStatusCode> = {
  '42501': 403, // row-level security or a missing right
  '23505': 409, // a second row where one may be
  '23503': 409, // a reference to a row that is gone
}

export function describeFailure(error: Error & { code?: string }) {
  if (error instanceof HTTPException) return { status: error.status as ContentfulStatusCode, message: error.message }
  const code = error.code ?? ''
  // Classes 22 and 23: a value that does not fit its column.
  const status = DATABASE_STATUS[code] ?? (/^2[23]/.test(code) ? 400 : 500)
  return { status, message: status === 500 ? 'The server failed' : error.message, code }
}
