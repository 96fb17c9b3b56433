import { captureError } from './report'

type Listener<Args extends unknown[]> = (...args: Args) => void

/** Those who want to hear of something. One that throws is reported under `failure`, and keeps nothing from the others. */
export function createListeners<Args extends unknown[] = []>(failure: string) {
  const listeners = new Set<Listener<Args>>()
  return {
    /** Gives the function that ends this. */
    subscribe(listener: Listener<Args>) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    notify(...args: Args) {
      // One that ends and begins anew meanwhile must not be called for ever.
      for (const listener of [...listeners]) {
        if (listeners.has(listener)) callSafely(listener, failure, ...args)
      }
    },
    clear: () => listeners.clear(),
  }
}

export function callSafely<Args extends unknown[]>(listener: Listener<Args>, failure: string, ...args: Args) {
  try {
    listener(...args)
  } catch (error) {
    captureError(failure, error)
  }
}
