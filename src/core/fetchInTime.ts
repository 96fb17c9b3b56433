const TIMEOUT_MS = 15_000
/** The timeout of a request for which a language model writes a long response. */
export const GENERATION_TIMEOUT_MS = 90_000
/** Phones often wake up with a connection that no longer works. So a request that only reads is soon sent again. */
const FIRST_READ_TIMEOUT_MS = 5000

export const NO_ANSWER = 'The server did not answer in time'

/**
 * Like `fetch`, but rejects with `NO_ANSWER` if nothing arrives for `timeoutMs`. Sends a request once more if there is
 * no response, unless that could add something twice.
 */
export async function fetchInTime(input: RequestInfo | URL, init?: RequestInit, timeoutMs = TIMEOUT_MS) {
  const isUpsert = String(input).includes('on_conflict')
  const isSessionRenewal = String(input).includes('grant_type=refresh_token')
  const onlyReads = (init?.method ?? 'GET') === 'GET' || isSessionRenewal
  const mayArriveTwice = onlyReads || isUpsert || init?.method !== 'POST'
  if (!mayArriveTwice) return fetchOnce(input, init, timeoutMs)
  const firstTimeoutMs = onlyReads ? FIRST_READ_TIMEOUT_MS : timeoutMs
  return fetchOnce(input, init, firstTimeoutMs).catch(() => fetchOnce(input, init, timeoutMs))
}

async function fetchOnce(input: RequestInfo | URL, init: RequestInit | undefined, timeoutMs: number) {
  const limit = new AbortController()
  const startTimer = () => setTimeout(() => limit.abort(), timeoutMs)
  let timer = startTimer()
  try {
    const response = await fetch(input, { ...init, signal: limit.signal })
    // The connection can also break while the body arrives. Read the body here, and restart the timeout with each
    // part.
    const parts = response.clone().body?.getReader()
    while (parts && !(await parts.read()).done) {
      clearTimeout(timer)
      timer = startTimer()
    }
    return response
  } catch (error) {
    throw limit.signal.aborted ? new Error(NO_ANSWER) : error
  } finally {
    clearTimeout(timer)
  }
}
