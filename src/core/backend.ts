import { createClient, isAuthRetryableFetchError, type Session } from '@supabase/supabase-js'
import { type ZodType, z } from 'zod'
import { storage } from '@/platform/storage'
import { fetchInTime, type RequestKind } from './fetchInTime'
import { createListeners } from './listeners'
import { settings } from './settings'
import { shared, wait } from './waiting'

/** Where the device keeps the session: the name that the client would choose by itself. */
const storageKey = `sb-${new URL(settings.backendAddress).hostname.split('.')[0]}-auth-token`

export const supabase = createClient(settings.backendAddress, settings.backendPublicKey, {
  auth: { storage, storageKey, persistSession: true, autoRefreshToken: true, detectSessionInUrl: false },
  global: { fetch: fetchThroughOutage },
})

// Its own repeats would come on top of ours, and a screen waits meanwhile.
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

/** The hosted backend answers 520 for a moment while it restarts. */
async function fetchThroughOutage(input: RequestInfo | URL, init?: RequestInit) {
  const address = String(input)
  const kind = kindOf(address, init?.method)
  if (address.includes('/auth/v1/logout')) {
    // Whoever signs out is signed out: the client forgets the session only after an answer.
    fetchInTime(input, init, kind).catch(() => {})
    return new Response(null, { status: 204 })
  }
  // Sessions are opened and renewed by the client itself.
  const send = address.startsWith(`${settings.backendAddress}/auth/`) ? fetchInTime : fetchAsLearner
  for (let repeat = 0; ; repeat++) {
    const response = await send(input, init, kind)
    if (response.status !== 520 || repeat === 3) return response
    await wait(1000 * 2 ** repeat)
  }
}

/** The backend client does not say what its requests are. All its procedures only read. */
function kindOf(address: string, method = 'GET'): RequestKind {
  if (method === 'GET' || method === 'HEAD' || /\/(rpc|token)\b/.test(address)) return 'question'
  const isNewRow = method === 'POST' && address.includes('/rest/') && !address.includes('on_conflict')
  return isNewRow ? 'addition' : 'change'
}

/** Sends a request with the session of whoever is signed in. One that has run out is renewed, and the request repeated. */
export async function fetchAsLearner(input: RequestInfo | URL, init?: RequestInit, kind?: RequestKind) {
  const session = await getSession()
  const response = await send(session)
  if (response.status === 401 && !session) await noticeLostSession()
  if (response.status !== 401 || !session) return response
  // By a device's clock that is behind, a session never runs out: only the server's refusal tells.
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

/** Nothing when the session is over, or somebody else has signed in since. */
async function renewSession({ access_token, user }: Session) {
  const held = await getSession()
  if (held?.user.id !== user.id) return null
  if (held.access_token !== access_token) return held
  const { data } = await supabase.auth.refreshSession() // signs out by itself when it is refused
  return data.session
}

/** A browser's data may be cleared at any time: the screens would still show somebody. */
async function noticeLostSession() {
  const { data, error } = await supabase.auth.getSession()
  if (!data.session && !error) await signOut()
}

/** Requests refused together sign the learner out once. */
const signOut = shared(() => supabase.auth.signOut())

/**
 * Signs out at once, whatever the line does. The client would first renew a session that has run out, so it is left
 * none to find; a renewal that is answered later it throws away.
 */
export async function endSession() {
  const kept = await storage.getItem(storageKey)
  await storage.removeItem(storageKey)
  await supabase.auth.signOut({ scope: 'local' })
  if (kept) revoke(kept).catch(() => {})
}

async function revoke(keptSession: string) {
  const { access_token } = z.object({ access_token: z.string() }).parse(JSON.parse(keptSession))
  await supabase.auth.admin.signOut(access_token, 'local')
}

async function getSession() {
  const { data } = await supabase.auth.getSession()
  return data.session
}

/** The access token of the current session. Ask again for each request: it is refreshed every so often. */
export const getToken = async () => (await getSession())?.access_token ?? null

/** What a table, procedure or function of the backend answered; nothing of it passes without a schema. */
export async function answerOf<T = unknown>(
  query: PromiseLike<{ data: unknown; error: { message: string } | null }>,
  schema?: ZodType<T>,
): Promise<T> {
  const { data, error } = await query
  if (error) throw new Error(error.message)
  return schema?.parse(data) as T
}

/** Hands a refreshed token to connections that outlive the old one. */
export const tokenUpdateManager = createListeners<[token: string]>('[supabase] TokenUpdateManager listener threw')
