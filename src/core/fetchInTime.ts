const TIMEOUT_MS = 15_000
/** The timeout of a request for which a language model writes a long response. */
export const GENERATION_TIMEOUT_MS = 90_000

export const NO_ANSWER = 'The server did not answer in time'

/**
 * Like `fetch`, but rejects with `NO_ANSWER` if nothing arrives for `timeoutMs`. Sends a request once more if the
 * connection breaks, unless that could add something twice: phones close connections in the background, and often only
 * the response was lost.
 */
export async function fetchInTime(input: RequestInfo | URL, init?: RequestInit, timeoutMs = TIMEOUT_MS) {
  const send = () => fetchOnce(input, init, timeoutMs)
  const isUpsert = String(input).includes('on_conflict')
  if (init?.method === 'POST' && !isUpsert) return send()
  return send().catch((error: Error) => {
    if (error.message === NO_ANSWER) throw error
    return send()
  })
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
