/** The timeouts of each kind of request, in seconds: one for each attempt. */
const TIMEOUT_SECONDS = {
  /** Only reads data. */
  read: [5, 10, 20],
  /** Only reads data, but a language model has to generate the response. */
  lookup: [15, 15],
  /** Has the same result when it is sent twice. Often only the response was lost; the second attempt gets a new one. */
  change: [20, 5],
  /** Would add something twice if it were repeated. `recoverLostResponse` checks whether a failed one has arrived. */
  addition: [20],
  /** Creates something new each time, which can take long. */
  generation: [90],
}
export type RequestKind = keyof typeof TIMEOUT_SECONDS

export const NO_ANSWER = 'The server did not answer in time'

const QUICK_MS = 5000

/**
 * The timeout within which the last `read` succeeded, in seconds; 0 if the response came quickly. Later reads skip
 * shorter timeouts, so that a slow server does not get every request twice.
 */
let lastSlowReadSeconds = 0

export async function fetchInTime(input: RequestInfo | URL, init?: RequestInit, kind: RequestKind = 'read') {
  const isRead = kind === 'read'
  const timeouts = TIMEOUT_SECONDS[kind].filter((seconds) => !isRead || seconds >= lastSlowReadSeconds)
  for (;;) {
    const seconds = timeouts.shift() ?? 0
    const sentAt = Date.now()
    try {
      const response = await fetchWithin(seconds * 1000, input, init)
      if (isRead) lastSlowReadSeconds = Date.now() - sentAt < QUICK_MS ? 0 : seconds
      return response
    } catch (error) {
      // After a network error, repeat only a `change`, because the callers repeat reads.
      const mayRepeat = kind === 'change' || (error as Error).message === NO_ANSWER
      if (!mayRepeat || timeouts.length === 0) throw error
    }
  }
}

async function fetchWithin(milliseconds: number, input: RequestInfo | URL, init?: RequestInit) {
  const limit = new AbortController()
  const startTimer = () => setTimeout(() => limit.abort(), milliseconds)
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
