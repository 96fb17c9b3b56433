/** What a request is, and how many seconds a server may be silent, try by try. */
const TRIES = {
  /** Only reads. */
  question: [5, 10, 20],
  /** Only reads too, but a model has to think the answer up. */
  lookup: [15, 20],
  /** Twice is as good as once. Often only the answer is lost: whoever asked for the change must hear that it is made. */
  change: [20, 5],
  /** Would count twice. Where that matters, whoever sends one looks afterwards whether it has arrived. */
  addition: [20],
  /** Is made anew each time, and takes its time. */
  making: [90],
}
export type RequestKind = keyof typeof TRIES

export const NO_ANSWER = 'The server did not answer in time'

const QUICK_MS = 5000

/** What the last question has needed: a slow server isn't asked everything twice. */
let patience = 0

export async function fetchInTime(input: RequestInfo | URL, init?: RequestInit, kind: RequestKind = 'question') {
  const isQuestion = kind === 'question'
  const tries = TRIES[kind].filter((seconds) => !isQuestion || seconds >= patience)
  for (;;) {
    const seconds = tries.shift() ?? 0
    const askedAt = Date.now()
    try {
      const response = await fetchWithin(seconds * 1000, input, init)
      if (isQuestion) patience = Date.now() - askedAt < QUICK_MS ? 0 : seconds
      return response
    } catch (error) {
      // Without a connection only a change is tried again here.
      if (tries.length === 0 || (kind !== 'change' && (error as Error).message !== NO_ANSWER)) throw error
    }
  }
}

async function fetchWithin(milliseconds: number, input: RequestInfo | URL, init?: RequestInit) {
  const limit = new AbortController()
  const startTimer = () => setTimeout(() => limit.abort(), milliseconds)
  let timer = startTimer()
  try {
    const response = await fetch(input, { ...init, signal: limit.signal })
    // A line may also break in the middle of an answer. A slow one has as long again for each part of it.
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
