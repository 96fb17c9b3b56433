import { createClient } from '@supabase/supabase-js'
import { storage } from '@/platform/storage'
import { captureError } from './report'
import { settings } from './settings'
import { wait } from './waiting'

export const supabase = createClient(settings.backendAddress, settings.backendPublicKey, {
  auth: { storage, persistSession: true, autoRefreshToken: true, detectSessionInUrl: false },
  global: { fetch: fetchThroughOutage },
})

// Its own repeats would come on top of ours, and a screen waits meanwhile.
const { rest } = supabase as unknown as { rest: { retry: boolean } }
rest.retry = false

/** The hosted backend answers 520 for a moment while it restarts. */
async function fetchThroughOutage(input: RequestInfo | URL, init?: RequestInit) {
  for (let repeat = 0; ; repeat++) {
    const response = await fetch(input, init)
    if (response.status !== 520 || repeat === 3) return response
    await wait(1000 * 2 ** repeat)
  }
}

/** The access token of the current session. Ask again for each request: it is refreshed every so often. */
export async function getToken() {
  const { data } = await supabase.auth.getSession()
  return data.session?.access_token ?? null
}

/** What a table, procedure or function of the backend answered. Its error is thrown as a plain one. */
export async function answerOf<T>(query: PromiseLike<{ data: T | null; error: { message: string } | null }>) {
  const { data, error } = await query
  if (error) throw new Error(error.message)
  return data as T // null only beside an error
}

/** Hands a refreshed token to connections that outlive the old one. */
class TokenUpdateManager {
  private listeners = new Set<(token: string) => void>()

  subscribe(listener: (token: string) => void) {
    this.listeners.add(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }

  notify(token: string) {
    for (const listener of this.listeners) {
      try {
        listener(token)
      } catch (error) {
        captureError('[supabase] TokenUpdateManager listener threw', error)
      }
    }
  }

  clear() {
    this.listeners.clear()
  }
}

export const tokenUpdateManager = new TokenUpdateManager()
