type Load = () => Promise<unknown>

const waiting: Load[] = []
let started = false

/**
 * Loads code that the first screen does not need, as soon as the app is idle. Set `first` for code that the learner
 * may need after a single tap.
 */
export function loadLater(load: Load, { first = false } = {}) {
  if (first) waiting.unshift(load)
  else waiting.push(load)
  if (started) void loadWaitingCode()
}

/** Loads the waiting code one part after the other, each when the app is idle. */
export async function loadWaitingCode() {
  started = true
  for (let load = waiting.shift(); load; load = waiting.shift()) {
    await waitUntilIdle()
    await load().catch(() => {}) // the screen that needs it loads it again
  }
}

export const waitUntilIdle = () =>
  new Promise<void>((resolve) => {
    // Some browsers have no `requestIdleCallback`.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 1000 })
    else setTimeout(resolve, 50)
  })
