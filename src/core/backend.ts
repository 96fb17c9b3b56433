import { createClient, isAuthApiError, isAuthSessionMissingError } from '@supabase/supabase-js'
import { type ZodType, z } from 'zod'
import { storage } from '@/platform/runtime/storage'
import { fetchInTime } from './fetchInTime'
import { createListeners } from './listeners'
import { settings } from './settings'
import { singleFlight, wait } from './waiting'

/** Storage key of the session. It equals the client's default, and `endSession` needs to know it. */
const storageKey = `sb-${new URL(settings.backendAddress).hostname.split('.')[0]}-auth-token`

export const supabase = createClient(settings.backendAddress, settings.backendPublicKey, {
  auth: { storage, storageKey, persistSession: true, autoRefreshToken: true, detectSessionInUrl: false },
  global: { fetch: fetchThroughOutage },
})

// The client must not do what `fetchThroughOutage` already does. Both retries together would take too long, and to add
// the access token, the client would first wait until an expired session has been renewed.
const internals = supabase as unknown as { rest: { retry: boolean }; accessToken: () => Promise<null> }
internals.rest.retry = false
internals.accessToken = async () => null

// After a failed renewal of the session, the client would return the same error for a minute, also if the network has
// returned.
Object.defineProperty(supabase.auth, 'lastRefreshFailure', { get: () => null, set() {} })

/** Sends the requests of the Supabase client. Repeats them while the hosted backend restarts (status 520). */
async function fetchThroughOutage(input: RequestInfo | URL, init?: RequestInit) {
  // The client adds the access token to requests to `/auth/…` itself.
  const isAuthRequest = String(input).startsWith(`${settings.backendAddress}/auth/`)
  const send = isAuthRequest ? fetchInTime : fetchAsLearner
  let response = await send(input, init)
  for (const pauseMs of [1000, 2000, 4000]) {
    if (response.status !== 520) break
    await wait(pauseMs)
    response = await send(input, init)
  }
  return isAuthRequest ? adaptAuthResponse(String(input), response) : response
}

/** Changes responses of the auth server after which the client would sign out, or renew each session at once. */
async function adaptAuthResponse(address: string, response: Response) {
  // A late response to an anonymous sign-in must not replace the session of a learner who has signed in since.
  const isLateSignIn = address.endsWith('/signup') && (await storage.getItem(storageKey))
  // After a failed renewal, the client signs out, unless the status is 503 or similar.
  if (isLateSignIn || !(await isFinal(response))) return new Response(null, { status: 503 })
  if (response.status !== 200) return response
  // The client compares `expires_at`, a time of the server's clock, with the device's clock. Without it, the client
  // calculates that time from `expires_in` and the device's clock.
  return new Response(JSON.stringify({ ...(await response.json()), expires_at: undefined }))
}

/** Returns false for a temporary error, and for one that a firewall or a gateway has sent instead of the auth server. */
async function isFinal(response: Response) {
  if (response.ok) return true
  // The server has too many requests, or is still busy with another renewal of this session.
  if ([409, 429].includes(response.status)) return false
  const error = await response
    .clone()
    .json()
    .catch(() => null)
  return typeof (error?.error_code ?? error?.code) === 'string' // newer auth servers call it `code`
}

/**
 * Sends a request with the learner's access token. After status 401, renews the session and sends the request once
 * more.
 */
export async function fetchAsLearner(input: RequestInfo | URL, init?: RequestInit, timeoutMs?: number) {
  const session = await getSession()
  const response = await send(session)
  if (response.status !== 401) return response
  const renewed = await renewSession()
  const isSameLearner = renewed && renewed.user.id === session?.user.id
  if (!isSameLearner) return response
  const second = await send(renewed)
  if (second.status === 401 && (await getToken()) === renewed.access_token) await endSession()
  return second

  function send(session: StoredSession | null) {
    const headers = new Headers(init?.headers)
    if (session) headers.set('Authorization', `Bearer ${session.access_token}`)
    return fetchInTime(input, { ...init, headers }, timeoutMs)
  }
}

/**
 * The client renews a session by the device's clock. If that clock has been set back since, only the server's status 401
 * shows that the token has expired. Signs out if the session is over, and returns null then.
 */
async function renewSession() {
  const { data, error } = await supabase.auth.refreshSession()
  if (isAuthApiError(error) || isAuthSessionMissingError(error)) await endSession()
  return data.session
}

/**
 * Starts a sign-out: removes the session from the device, so that closing the app now also signs the learner out. The
 * last requests can still use the session. Call `endSession` after them.
 */
export const prepareSignOut = () => storage.makeTemporary(storageKey)

/**
 * Signs out at once, even without a connection. The client would wait for the server, and first try to renew an expired
 * session. So remove the stored session before, and then end it on the server.
 */
export const endSession = singleFlight(async () => {
  const session = await readStoredSession().catch(() => null)
  await storage.removeItem(storageKey)
  await supabase.auth.signOut({ scope: 'local' })
  if (session) supabase.auth.admin.signOut(session.access_token, 'local').catch(() => {})
})

const StoredSessionSchema = z.object({
  access_token: z.string(),
  user: z.object({ id: z.string() }),
})
type StoredSession = z.infer<typeof StoredSessionSchema>

async function readStoredSession() {
  const session = await storage.getItem(storageKey)
  return session ? StoredSessionSchema.parse(JSON.parse(session)) : null
}

/** How long a request waits for the renewal of the session, in ms. Without a connection, a renewal fails after 25 s. */
const MAX_RENEWAL_WAIT_MS = 5000

/**
 * Returns null without a session. If the session has expired and can't be renewed now, returns it anyway. A request
 * with it then fails at once if there is no connection; otherwise the server responds with status 401, after which
 * `fetchAsLearner` renews the session.
 */
async function getSession(): Promise<StoredSession | null> {
  const result = await Promise.race([supabase.auth.getSession(), wait(MAX_RENEWAL_WAIT_MS)])
  return !result || result.error ? readStoredSession() : result.data.session
}

/**
 * Returns the current access token, or null without a session. Call this for each request, because tokens are
 * renewed.
 */
export const getToken = async () => (await getSession())?.access_token ?? null

/**
 * Returns the data of a Supabase query, checked with `schema`. Without `schema`, returns nothing. Throws if the query
 * failed.
 */
export async function answerOf<T = unknown>(
  query: PromiseLike<{ data: unknown; error: { message: string } | null }>,
  schema?: ZodType<T>,
): Promise<T> {
  const { data, error } = await query
  if (error) throw new Error(error.message)
  return schema?.parse(data) as T
}

/** Passes each renewed access token to open connections, which would otherwise keep using the old one. */
export const tokenUpdateManager = createListeners<[token: string]>('[supabase] TokenUpdateManager listener threw')
