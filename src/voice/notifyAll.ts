import { captureError } from '@/core/report'

/** Calls every listener, whatever the others do: one that throws is reported under `context`. */
export function notifyAll<Args extends unknown[]>(
  listeners: Iterable<(...args: Args) => void>,
  context: string,
  ...args: Args
) {
  for (const listener of listeners) {
    try {
      listener(...args)
    } catch (error) {
      captureError(context, error)
    }
  }
}
