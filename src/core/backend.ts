import { createClient, isAuthApiError } from '@supabase/supabase-js'
import { type ZodType, z } from 'zod'
import { storage } from '@/platform/storage'
import { fetchInTime, type RequestKind } from './fetchInTime'
import { createListeners } from './listeners'
import { onReconnect } from './onReturnToApp'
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

/**
 * After a failed renewal of the session, the client returns the same error for a minute, without another request. Call
 * this when a new attempt may succeed.
 */
export function endRenewalPause() {
  const auth = supabase.auth as unknown as { lastRefreshFailure: null }
  auth.lastRefreshFailure = null
}
onReconnect(endRenewalPause)

/**
 * Sends the requests of the Supabase client. Retries up to three times if there are too many requests (status 429), or
 * while the hosted backend restarts (status 520).
 */
async function fetchThroughOutage(input: RequestInfo | URL, init?: RequestInit) {
  const address = String(input)
  const kind = kindOf(address, init?.method)
  if (address.includes('/auth/v1/logout')) {
    // The client forgets the session only after a response. Return one at once, so that a sign-out also works
    // offline.
    fetchInTime(input, init, kind).catch(() => {})
    return new Response(null, { status: 204 })
  }
  // The client adds the access token to requests to `/auth/…` itself.
  const isAuthRequest = address.startsWith(`${settings.backendAddress}/auth/`)
  const send = isAuthRequest ? fetchInTime : fetchAsLearner
  for (let repeat = 0; ; repeat++) {
    const response = await send(input, init, kind)
    if (![429, 520].includes(response.status) || repeat === 3) {
      return isAuthRequest ? adaptAuthResponse(address, response) : response
    }
    await wait(1000 * 2 ** repeat)
  }
}

/** Changes responses of the auth server that the client would misunderstand. */
async function adaptAuthResponse(address: string, response: Response) {
  if (!response.ok) {
    // After a failed renewal, the client signs out, unless the status is 503 or similar. So it may only see refusals.
    // Status 409 means that the server is still busy with another renewal of this session.
    const isRefusal = ![409, 429].includes(response.status) && (await hasAuthErrorCode(response))
    return isRefusal ? response : new Response(null, { status: 503 })
  }
  const isSession = /\/(token|signup)\b/.test(address)
  if (!isSession) return response
  // A late response to an anonymous sign-in must not replace the session of a learner who has signed in since.
  const isAnonymous = address.endsWith('/signup')
  if (isAnonymous && (await storage.getItem(storageKey))) return new Response(null, { status: 409 })
  // Remove `expires_at`, which is the server's time: on a device whose clock is an hour ahead, the client would renew
  // the session before almost every request. Without it, the client adds `expires_in` to the device's time.
  const { expires_at, ...session } = await response.json()
  return new Response(JSON.stringify(session), response)
}

/**
 * Returns whether an error comes from the auth server. Firewalls and gateways in between send errors without a code,
 * often as a web page. Newer auth servers call it `code`, and send their version.
 */
async function hasAuthErrorCode(response: Response) {
  const error = await response
    .clone()
    .json()
    .catch(() => null)
  const isNewFormat = response.headers.has('x-supabase-api-version')
  return typeof error?.error_code === 'string' || (isNewFormat && typeof error?.code === 'string')
}

/**
 * Infers the kind of a request, because the Supabase client does not say it. Our database functions (`/rpc/`) only
 * read.
 */
function kindOf(address: string, method = 'GET'): RequestKind {
  if (method === 'GET' || method === 'HEAD' || /\/(rpc|token)\b/.test(address)) return 'read'
  const isNewRow = method === 'POST' && address.includes('/rest/') && !address.includes('on_conflict')
  return isNewRow ? 'addition' : 'change'
}

/**
 * Sends a request with the learner's access token. After status 401, renews the session and sends the request once
 * more.
 */
export async function fetchAsLearner(input: RequestInfo | URL, init?: RequestInit, kind?: RequestKind) {
  const session = await getSession()
  const response = await send(session)
  if (response.status !== 401) return response
  if (!session) {
    await signOutIfSessionIsLost()
    return response
  }
  // The client renews a session by the device's clock. If that clock is slow, only the server's 401 shows that the
  // token has expired.
  const renewed = await renewSession(session)
  if (!renewed) return response
  const second = await send(renewed)
  if (second.status === 401 && (await getToken()) === renewed.access_token) await signOut()
  return second

  function send(session: StoredSession | null) {
    const headers = new Headers(init?.headers)
    if (session) headers.set('Authorization', `Bearer ${session.access_token}`)
    return fetchInTime(input, { ...init, headers }, kind)
  }
}

/** Returns null if the session is over, or if another learner has signed in since. */
async function renewSession({ refresh_token, user }: StoredSession) {
  endRenewalPause() // the server has just responded
  const current = await supabase.auth.getSession() // renews it if it has expired by the device's clock
  const isUnchanged = current.data.session?.refresh_token === refresh_token
  const { data, error } = isUnchanged ? await supabase.auth.refreshSession() : current
  // If another tab renews the session at the same time, the client returns an error, although the stored session is new.
  const session = data.session ?? (await readStoredSession())
  if (session?.user.id !== user.id) return null
  if (data.session || session.refresh_token !== refresh_token) return session
  // The client keeps a refused session until its access token has expired, which can take an hour.
  if (isAuthApiError(error)) await signOut()
  return null
}

/**
 * Signs out if the stored session has disappeared, for example because the browser's data was cleared. Without this,
 * the screens would still show the learner.
 */
async function signOutIfSessionIsLost() {
  const { data, error } = await supabase.auth.getSession()
  if (!data.session && !error) await signOut()
}

/** Several requests that are refused at the same time sign the learner out only once. */
const signOut = singleFlight(() => supabase.auth.signOut())

/**
 * Starts a sign-out: removes the session from the device, so that closing the app now also signs the learner out. The
 * last requests can still use the session. Call `endSession` after them.
 */
export const prepareSignOut = () => storage.makeTemporary(storageKey)

/**
 * Signs out at once, even without a connection. The client would first try to renew an expired session, so remove the
 * stored session before. The client discards the result of a renewal that is already running.
 */
export async function endSession() {
  const session = await readStoredSession().catch(() => null)
  await storage.removeItem(storageKey)
  await supabase.auth.signOut({ scope: 'local' })
  if (session) supabase.auth.admin.signOut(session.access_token, 'local').catch(() => {})
}

const StoredSessionSchema = z.object({
  access_token: z.string(),
  refresh_token: z.string(),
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
