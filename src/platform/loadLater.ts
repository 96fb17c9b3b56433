type Load = () => Promise<unknown>

const waiting = new Set<Load>()
let started = false

/** Code that no first screen needs: it is loaded once the app is at rest, so that nobody waits for it later. */
export function loadLater(load: Load) {
  waiting.add(load)
  if (started) void loadWaiting()
}

/** One after the other, each in a moment when nothing else is to do. */
export async function loadWaiting() {
  started = true
  for (const load of waiting) {
    waiting.delete(load)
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
