import { AppState } from 'react-native'
import { onReconnect } from './onReturnToApp'

export function wait(milliseconds: number) {
  // Browsers treat a large negative delay as a wait of many days.
  return new Promise<void>((resolve) => setTimeout(resolve, Math.max(0, milliseconds)))
}

/** Like `setTimeout`, but returns the function that cancels the timer. */
function startTimer(callback: () => void, milliseconds: number) {
  const timer = setTimeout(callback, milliseconds)
  return () => clearTimeout(timer)
}

/**
 * Like `startTimer`, but stops in the background and starts from the beginning when the app returns. Phones suspend
 * an app in the background and abort its requests, which then have to be sent again.
 */
export function startForegroundTimer(callback: () => void, milliseconds: number) {
  let stopTimer = () => {}
  function follow(state?: string | null) {
    stopTimer()
    if (state !== 'background') stopTimer = startTimer(end, milliseconds)
  }
  function end() {
    stop()
    callback()
  }
  function stop() {
    stopTimer()
    subscription.remove()
  }
  const subscription = AppState.addEventListener('change', follow)
  follow(AppState.currentState)
  return stop
}

/** Rejects with `message` if the promise takes longer. Does not stop the work behind the promise. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number, message: string, start = startTimer) {
  let stop: () => void
  const timeout = new Promise<never>((_, reject) => {
    stop = start(() => reject(new Error(message)), milliseconds)
  })
  return Promise.race([promise, timeout]).finally(() => stop())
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
  start = startTimer,
) {
  return new Promise<Found | undefined>((resolve) => {
    const alreadyFound = find()
    if (alreadyFound) return resolve(alreadyFound)
    const settle = (found?: Found) => {
      stopTimer?.()
      unsubscribe()
      resolve(found)
    }
    const stopTimer = milliseconds === undefined ? undefined : start(settle, milliseconds)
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
