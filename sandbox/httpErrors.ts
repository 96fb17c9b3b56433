import type { Context } from 'hono'
import { HTTPException } from 'hono/http-exception'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import type { z } from 'zod'

/** Ends the request with this status and message. */
export function fail(status: ContentfulStatusCode, message: string): never {
  throw new HTTPException(status, { message })
}

/** Parses the JSON body. If it does not match the schema, ends the request with 400 and the first error. */
export async function readBody<Schema extends z.ZodType>(context: Context, schema: Schema): Promise<z.infer<Schema>> {
  const text = await context.req.text()
  const body = schema.safeParse(parseJson(text || '{}'))
  if (body.success) return body.data
  const [issue] = body.error.issues
  return fail(400, `${issue?.path.join('.') || 'body'}: ${issue?.message}`)
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return fail(400, 'The body is not valid JSON')
  }
}

/** HTTP statuses that Supabase returns for Postgres errors. */
const DATABASE_STATUS: Record<string, ContentfulStatusCode> = {
  '42501': 403, // missing permission, also because of row-level security
  '23505': 409, // duplicate key
  '23503': 409, // reference to a missing row
  '42883': 404, // unknown function, or unknown argument of one
}

export function describeError(error: Error & { code?: string }) {
  if (error instanceof HTTPException) return { status: error.status as ContentfulStatusCode, message: error.message }
  const code = error.code ?? ''
  // Error classes 22 and 23: invalid values and violated constraints.
  const status = DATABASE_STATUS[code] ?? (/^2[23]/.test(code) ? 400 : 500)
  return { status, message: status === 500 ? 'The server failed' : error.message, code }
}
