import { useRef } from 'react'

/** Ignores a call while the last one is still under way: a second tap comes before a button is drawn as disabled. */
export function useOneAtATime<Args extends unknown[]>(action: (...args: Args) => Promise<unknown>) {
  const isRunning = useRef(false)
  return async (...args: Args) => {
    if (isRunning.current) return
    isRunning.current = true
    await action(...args).finally(() => {
      isRunning.current = false
    })
  }
}
