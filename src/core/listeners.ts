import { captureError } from './report'

type Listener<Args extends unknown[]> = (...args: Args) => void

/** Creates a list of listeners. An error in one listener is reported as `failure`, and the others are still called. */
export function createListeners<Args extends unknown[] = []>(failure: string) {
  const listeners = new Set<Listener<Args>>()
  return {
    /** Returns a function that removes the listener. */
    subscribe(listener: Listener<Args>) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    notify(...args: Args) {
      // Iterate over a copy: a listener that unsubscribes and resubscribes while being called would otherwise be
      // called endlessly.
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
