import type { ZodType } from 'zod'
import { fetchAsLearner } from '../backend'
import { settings } from '../settings'
import { wait } from '../waiting'

type ErrorFields = {
  /** Absent if there was no response. */
  status?: number
  code?: string
  /** What the schema has rejected. */
  details?: { path: string; message: string }[]
}

/** The error of every failed API call. */
export class ApiError extends Error {
  readonly status?: number
  readonly code?: string
  readonly details?: ErrorFields['details']

  constructor(message: string, fields?: ErrorFields) {
    super(message)
    Object.assign(this, fields)
  }
}

/** Returns whether the server has refused a request. If it was only out of reach, repeating the request may help. */
export const isRefused = (error: unknown) =>
  error instanceof ApiError && error.status !== undefined && !RETRY.retryOnStatusCodes.includes(error.status)

export type ApiResult<T> = { ok: true; data: T; error: null } | { ok: false; data: null; error: ApiError }
const SUCCESS: ApiResult<null> = { ok: true, data: null, error: null }

type Body = Record<string, unknown>
type Query = Record<string, string>

const RETRY = {
  maxRetries: 2,
  baseDelay: 200,
  maxDelay: 1000,
  backoffMultiplier: 2,
  retryOnStatusCodes: [408, 429, 502, 503, 504],
}
type RetryOptions = Partial<typeof RETRY>
type PostOptions = RetryOptions & { timeoutMs?: number }
/**
 * Options of `safePost` for a request that must not reach the server twice. After status 408, 502 or 504, the server may
 * still be working on the request.
 */
export const ADDITION = { retryOnStatusCodes: [429, 503] } satisfies PostOptions

async function send(method: string, path: string, body?: Body, timeoutMs?: number) {
  const headers = body && { 'Content-Type': 'application/json' }
  const request = { method, headers, body: body && JSON.stringify(body) }
  const response = await fetchAsLearner(settings.apiHost + path, request, timeoutMs)
  const text = await response.text()
  // A Wi-Fi that requires a sign-in responds with its own web page. Our server has not received the request.
  if (response.ok && text.startsWith('<')) throw new ApiError('Somebody else has answered')
  const reply = parseBody(text)
  if (response.ok) return reply
  const message = typeof reply === 'object' && reply && 'error' in reply && reply.error
  throw new ApiError(message ? String(message) : `Request failed with status ${response.status}`, {
    status: response.status,
  })
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text // the schema will reject it
  }
}

export const api = {
  get: (path: string, query: Query = {}) => {
    const search = new URLSearchParams(query).toString()
    return send('GET', search ? `${path}?${search}` : path)
  },
  post: (path: string, body: Body = {}, timeoutMs?: number) => send('POST', path, body, timeoutMs),
  patch: (path: string, body: Body = {}) => send('PATCH', path, body),
  delete: (path: string) => send('DELETE', path),
}

export function safeGet<T>(path: string, schema: ZodType<T>, query?: Query, retry?: RetryOptions) {
  return safeApiOperation(() => api.get(path, query), schema, retry)
}
export function safePost<T>(path: string, schema: ZodType<T>, body?: Body, options?: PostOptions) {
  return safeApiOperation(() => api.post(path, body, options?.timeoutMs), schema, options)
}
export function safePatch<T>(path: string, schema: ZodType<T>, body?: Body, retry?: RetryOptions) {
  return safeApiOperation(() => api.patch(path, body), schema, retry)
}
export async function safeDelete(path: string, retry?: RetryOptions) {
  const result = await runVoid(() => api.delete(path), retry)
  // Status 404: an earlier attempt or another device has already deleted it.
  return result.error?.status === 404 ? SUCCESS : result
}
export function safePostVoid(path: string, body?: Body, options?: PostOptions) {
  return runVoid(() => api.post(path, body, options?.timeoutMs), options)
}
export function safePatchVoid(path: string, body?: Body, retry?: RetryOptions) {
  return runVoid(() => api.patch(path, body), retry)
}

/** Runs a call that returns the body of a response, and checks the body with `schema`. Never throws. */
export async function safeApiOperation<T>(
  call: () => Promise<unknown>,
  schema: ZodType<T>,
  retry?: RetryOptions,
): Promise<ApiResult<T>> {
  const result = await runApiRequest(call, retry)
  if (!result.ok) return result
  try {
    const check = schema.safeParse(result.data)
    if (check.success) return { ok: true, data: check.data, error: null }
    const details = check.error.issues.map(({ path, message }) => ({ path: path.join('.'), message }))
    console.error('[API Error] Unexpected answer:', details)
    return failure(new ApiError('Response validation failed', { code: 'INVALID_RESPONSE', status: 422, details }))
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error)
    return failure(new ApiError(`Unexpected error: ${reason}`, { code: 'UNEXPECTED_ERROR', status: 500 }))
  }
}

async function runVoid(call: () => Promise<unknown>, retry?: RetryOptions): Promise<ApiResult<null>> {
  const result = await runApiRequest(call, retry)
  return result.ok ? SUCCESS : result
}

async function runApiRequest(call: () => Promise<unknown>, retry?: RetryOptions): Promise<ApiResult<unknown>> {
  try {
    return { ok: true, data: await retryApiWithBackoff(call, retry), error: null }
  } catch (reason) {
    const error = parseApiError(reason)
    console.error('[API Error] API operation failed:', error)
    return failure(error)
  }
}

async function retryApiWithBackoff(call: () => Promise<unknown>, options?: RetryOptions) {
  const retry = { ...RETRY, ...options }
  for (let attempt = 0; ; attempt++) {
    try {
      return await call()
    } catch (error) {
      const mayRepeat = error instanceof ApiError && retry.retryOnStatusCodes.includes(error.status ?? 0)
      if (!mayRepeat || attempt === retry.maxRetries) throw error
      const delay = Math.min(retry.baseDelay * retry.backoffMultiplier ** attempt, retry.maxDelay)
      console.warn(`[API Retry] Attempt ${attempt + 1} failed, retrying in ${delay}ms:`, error)
      await wait(delay)
    }
  }
}

export function parseApiError(reason: unknown) {
  if (reason instanceof ApiError) return reason
  return new ApiError((reason instanceof Error && reason.message) || 'Unknown API error')
}

function failure(error: ApiError): { ok: false; data: null; error: ApiError } {
  return { ok: false, data: null, error }
}

/** Returns the data of a successful result, else throws its error. */
export async function dataOf<T>(request: Promise<ApiResult<T>>) {
  const result = await request
  if (!result.ok) throw result.error
  return result.data
}

/**
 * Calls `find` once a second until it returns something. Returns undefined if it has found nothing by `deadline`, which
 * is in ms since 1970.
 */
export async function searchUntil<T>(deadline: number, find: () => Promise<T | undefined>) {
  for (;;) {
    const found = await find()
    if (found !== undefined || Date.now() >= deadline) return found
    await wait(1000)
  }
}
