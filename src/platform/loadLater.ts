type Load = () => Promise<unknown>

const waiting: Load[] = []
let started = false

/**
 * Code that no first screen needs: it is loaded once the app is at rest, so that nobody waits for it later. What lies
 * a single touch away goes `first`.
 */
export function loadLater(load: Load, { first = false } = {}) {
  if (first) waiting.unshift(load)
  else waiting.push(load)
  if (started) void loadWaiting()
}

/** One after the other, each in a moment when nothing else is to do. */
export async function loadWaiting() {
  started = true
  for (let load = waiting.shift(); load; load = waiting.shift()) {
    await idle()
    await load().catch(() => {}) // whoever needs it tries again
  }
}

const idle = () =>
  new Promise<void>((resolve) => {
    // Not every browser tells when it has time.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 1000 })
    else setTimeout(resolve, 50)
  })
