import { useRef } from 'react'

/**
 * Ignores calls while the previous one is running. Disabling a button is not enough, because a second tap can come
 * before the next render.
 */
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
