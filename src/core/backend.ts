import { createClient, isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { type ZodType, z } from 'zod'
import { storage } from '@/platform/storage'
import { fetchInTime, type RequestKind } from './fetchInTime'
import { createListeners } from './listeners'
import { settings } from './settings'
import { singleFlight, wait } from './waiting'

/** Storage key of the session. It equals the client's default, and `endSession` needs to know it. */
const storageKey = `sb-${new URL(settings.backendAddress).hostname.split('.')[0]}-auth-token`

export const supabase = createClient(settings.backendAddress, settings.backendPublicKey, {
  auth: { storage, storageKey, persistSession: true, autoRefreshToken: true, detectSessionInUrl: false },
  global: { fetch: fetchThroughOutage },
})

// Turn off the client's own retries. `fetchThroughOutage` already retries, and both together would take too long.
const { rest } = supabase as unknown as { rest: { retry: boolean } }
rest.retry = false

/**
 * Pause after a failed attempt to renew the session. The client's own pause is a minute, even if the network is back.
 * Without a pause, a request would wait for two failing attempts, because it reads the session twice.
 */
const RENEWAL_PAUSE_MS = 1000

type RenewalFailure = { result: { error: unknown }; expiresAt: number }
let renewalFailure: RenewalFailure | null = null
Object.defineProperty(supabase.auth, 'lastRefreshFailure', {
  get: () => renewalFailure,
  set(failure: RenewalFailure | null) {
    renewalFailure = failure
    if (isAuthRetryableFetchError(failure?.result.error)) failure.expiresAt = Date.now() + RENEWAL_PAUSE_MS
  },
})

/**
 * Sends the requests of the Supabase client. The hosted backend responds with status 520 for a moment while it
 * restarts, so retries such a request up to three times.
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
  const send = address.startsWith(`${settings.backendAddress}/auth/`) ? fetchInTime : fetchAsLearner
  for (let repeat = 0; ; repeat++) {
    const response = await send(input, init, kind)
    if (response.status !== 520 || repeat === 3) return response
    await wait(1000 * 2 ** repeat)
  }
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
  if (response.status === 401 && !session) await signOutIfSessionIsLost()
  if (response.status !== 401 || !session) return response
  // The client renews a session by the device's clock. If that clock is slow, only the server's 401 shows that the
  // token has expired.
  const renewed = await renewSession(session)
  if (!renewed) return response
  const second = await send(renewed)
  if (second.status === 401 && (await getToken()) === renewed.access_token) await signOut()
  return second

  function send(session: Session | null) {
    const headers = new Headers(init?.headers)
    if (session) headers.set('Authorization', `Bearer ${session.access_token}`)
    return fetchInTime(input, { ...init, headers }, kind)
  }
}

/** Returns null if the session is over, or if another learner has signed in since. */
async function renewSession({ access_token, user }: Session) {
  const held = await getSession()
  if (held?.user.id !== user.id) return null
  if (held.access_token !== access_token) return held
  const { data } = await supabase.auth.refreshSession() // signs out if the server refuses
  return data.session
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
 * Signs out at once, even without a connection. The client would first try to renew an expired session, so remove the
 * stored session before. The client discards the result of a renewal that is already running.
 */
export async function endSession() {
  const storedSession = await storage.getItem(storageKey)
  await storage.removeItem(storageKey)
  await supabase.auth.signOut({ scope: 'local' })
  if (storedSession) revokeToken(storedSession).catch(() => {})
}

async function revokeToken(keptSession: string) {
  const { access_token } = z.object({ access_token: z.string() }).parse(JSON.parse(keptSession))
  await supabase.auth.admin.signOut(access_token, 'local')
}

async function getSession() {
  const { data } = await supabase.auth.getSession()
  return data.session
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
