import { onReconnect } from './onReturnToApp'

export function wait(milliseconds: number) {
  // Browsers treat a large negative delay as a wait of many days.
  return new Promise<void>((resolve) => setTimeout(resolve, Math.max(0, milliseconds)))
}

/** Rejects with `message` if the promise takes longer. Does not stop the work behind the promise. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number, message: string) {
  let timer: ReturnType<typeof setTimeout>
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(message)), milliseconds)
  })
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer))
}

/** Returns a function that runs `work`. Calls while `work` is running get the promise of that run. */
export function singleFlight<Result>(work: () => Promise<Result>) {
  let runningWork: Promise<Result> | undefined
  return () => {
    runningWork ??= work().finally(() => {
      runningWork = undefined
    })
    return runningWork
  }
}

/** Returns a function that sends requests one after the other, so that an older request can't overwrite a newer one. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(send: () => Promise<Result>) => {
    const sent = last.then(send)
    last = sent.catch(() => {})
    return sent
  }
}

export const waitForNextFrame = () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve()))

type Subscribe = (listener: () => void) => () => void

/**
 * Resolves with the first truthy result of `find`, which is called now and after each change. Resolves with undefined
 * if there is none within `milliseconds`.
 */
export function waitUntilFound<Found>(
  find: () => Found | false | undefined,
  subscribe: Subscribe,
  milliseconds?: number,
) {
  return new Promise<Found | undefined>((resolve) => {
    const alreadyFound = find()
    if (alreadyFound) return resolve(alreadyFound)
    const settle = (found?: Found) => {
      clearTimeout(timer)
      unsubscribe()
      resolve(found)
    }
    const timer = milliseconds === undefined ? undefined : setTimeout(settle, milliseconds)
    const unsubscribe = subscribe(() => {
      const found = find()
      if (found) settle(found)
    })
  })
}

/** The longest pause before another attempt, so that outdated data does not stay on screen for long. */
const LONGEST_WAIT_MS = 15_000

/**
 * Calls `attempt` once: after a pause that doubles with each failure, or earlier if the app or its network returns.
 * Returns a function that cancels this.
 */
export function tryAgainLater(failures: number, attempt: () => void) {
  const tryNow = () => {
    stop()
    attempt()
  }
  const timer = setTimeout(tryNow, Math.min(1000 * 2 ** failures, LONGEST_WAIT_MS))
  const stopListening = onReconnect(tryNow)
  const stop = () => {
    clearTimeout(timer)
    stopListening()
  }
  return stop
}
