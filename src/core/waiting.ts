import { AppState } from 'react-native'
import { onReconnect } from './onReturnToApp'

export function wait(milliseconds: number) {
  // Browsers take a large negative number for a wait of many days.
  return new Promise<void>((resolve) => setTimeout(resolve, Math.max(0, milliseconds)))
}

/** Like `setTimeout`, but returns the function that cancels the timer. */
function startTimer(callback: () => void, milliseconds: number) {
  const timer = setTimeout(callback, milliseconds)
  return () => clearTimeout(timer)
}

/**
 * Like `startTimer`, but stops in the background and starts over when the app returns. Phones suspend an app in the
 * background and abort its requests, which then have to be sent again.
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

/** Fails with `message` when the promise takes longer. The promise itself runs on. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number, message: string, start = startTimer) {
  let stop: () => void
  const timeout = new Promise<never>((_, reject) => {
    stop = start(() => reject(new Error(message)), milliseconds)
  })
  return Promise.race([promise, timeout]).finally(() => stop())
}

/** Gives a function that does the work once at a time: who calls meanwhile gets the same outcome. */
export function shared<Result>(work: () => Promise<Result>) {
  let underWay: Promise<Result> | undefined
  return () => {
    underWay ??= work().finally(() => {
      underWay = undefined
    })
    return underWay
  }
}

/** Gives a function that sends one request after the other: a server must not hear the older one last. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(send: () => Promise<Result>) => {
    const sent = last.then(send)
    last = sent.catch(() => {})
    return sent
  }
}

export const frame = () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve()))

type Subscribe = (listener: () => void) => () => void

/** The first thing that `find` comes up with, now or at a later change; nothing if the time is up before. */
export function firstFound<Found>(
  find: () => Found | false | undefined,
  subscribe: Subscribe,
  milliseconds?: number,
  start = startTimer,
) {
  return new Promise<Found | undefined>((resolve) => {
    const held = find()
    if (held) return resolve(held)
    const settle = (found?: Found) => {
      stopTimer?.()
      stop()
      resolve(found)
    }
    const stopTimer = milliseconds === undefined ? undefined : start(settle, milliseconds)
    const stop = subscribe(() => {
      const found = find()
      if (found) settle(found)
    })
  })
}

/** A learner who looks at what is old news should not do so for long. */
const LONGEST_WAIT_MS = 15_000

/** Calls once: after a wait that grows with the failures so far, or when the app or its connection returns. */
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
