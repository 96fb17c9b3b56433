import { createClient, type Session } from '@supabase/supabase-js'
import type { ZodType } from 'zod'
import { storage } from '@/platform/storage'
import { createListeners } from './listeners'
import { settings } from './settings'
import { shared, wait } from './waiting'

export const supabase = createClient(settings.backendAddress, settings.backendPublicKey, {
  auth: { storage, persistSession: true, autoRefreshToken: true, detectSessionInUrl: false },
  global: { fetch: fetchThroughOutage },
})

// Its own repeats would come on top of ours, and a screen waits meanwhile.
const { rest } = supabase as unknown as { rest: { retry: boolean } }
rest.retry = false

/** The hosted backend answers 520 for a moment while it restarts. */
async function fetchThroughOutage(input: RequestInfo | URL, init?: RequestInit) {
  // Sessions are opened and renewed by the client itself.
  const send = String(input).startsWith(`${settings.backendAddress}/auth/`) ? fetchInTime : fetchAsLearner
  for (let repeat = 0; ; repeat++) {
    const response = await send(input, init)
    if (response.status !== 520 || repeat === 3) return response
    await wait(1000 * 2 ** repeat)
  }
}

/** Sends a request with the session of whoever is signed in. One that has run out is renewed, and the request repeated. */
export async function fetchAsLearner(input: RequestInfo | URL, init?: RequestInit) {
  const session = await getSession()
  const response = await send(session)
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
    return fetchInTime(input, { ...init, headers })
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

/** Requests refused together sign the learner out once. */
const signOut = shared(() => supabase.auth.signOut())

/** How long a server may take to begin its answer to a question, before it is asked again and given twice as long. */
const PATIENCE_MS = 5_000
const LONGEST_PATIENCE_MS = 20_000
export const NO_ANSWER = 'The server did not answer in time'

/** What is sent by POST to be kept: practices, reminders, and what an account consists of. */
const CHANGES = /\/(rest\/.*|functions\/.*|users|user\/practice|user\/(language|plan)\/onboarding)$/

/** What would count twice if it were sent again: practices, and new rows of a table. */
const ADDITIONS = /\/(rest\/(?!.*on_conflict)|user\/practice$)/

/** What the last answer has needed: a slow server isn't asked everything twice. */
let patience = PATIENCE_MS

/** What is made anew takes as long as it needs. */
export async function fetchInTime(input: RequestInfo | URL, init?: RequestInit) {
  const method = init?.method ?? 'GET'
  const isQuestion = method === 'GET' || /\/(rpc|token)\b/.test(String(input))
  const isChange = method !== 'POST' || CHANGES.test(String(input))
  if (isQuestion) return ask(input, init)
  if (!isChange) return fetch(input, init)
  try {
    return await fetchWithin(LONGEST_PATIENCE_MS, input, init)
  } catch (error) {
    if (method === 'POST' && ADDITIONS.test(String(input))) throw error
    // Often only the answer is lost. Without a second one, whoever asked for the change must hear that it may be, too.
    return fetchWithin(PATIENCE_MS, input, init)
  }
}

async function ask(input: RequestInfo | URL, init?: RequestInit) {
  for (let granted = patience; ; granted *= 2) {
    const askedAt = Date.now()
    try {
      const response = await fetchWithin(granted, input, init)
      patience = Date.now() - askedAt < PATIENCE_MS ? PATIENCE_MS : granted
      return response
    } catch (error) {
      if ((error as Error).message !== NO_ANSWER || granted >= LONGEST_PATIENCE_MS) throw error
    }
  }
}

async function fetchWithin(milliseconds: number, input: RequestInfo | URL, init?: RequestInit) {
  const limit = new AbortController()
  const timer = setTimeout(() => limit.abort(), milliseconds)
  try {
    return await fetch(input, { ...init, signal: limit.signal })
  } catch (error) {
    throw limit.signal.aborted ? new Error(NO_ANSWER) : error
  } finally {
    clearTimeout(timer)
  }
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
