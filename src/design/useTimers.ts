/*
 * Keeps a cancel function for each pending timeout or animation frame in one set. An entry leaves
 * the set when its callback runs or when `clear` cancels them all.
 */
import { useEffect, useState } from 'react'

/** Returns timers that can all be cancelled with `clear`. They are also cancelled when the component unmounts. */
export function useTimers() {
  // Created once per component, so every render returns the same object and the effect cleans up
  // only on unmounting.
  const [timers] = useState(createTimers)
  useEffect(() => timers.clear, [timers])
  return timers
}

function createTimers() {
  const cancels = new Set<() => void>()

  function remember(start: (done: () => void) => () => void) {
    // The callback can name `cancel` before it is assigned, because timeouts and frames call
    // `done` only later.
    const cancel = start(() => cancels.delete(cancel))
    cancels.add(cancel)
  }

  return {
    after(ms: number, action: () => void) {
      remember((done) => {
        const timer = setTimeout(() => {
          // Before the action, so the entry is gone even if the action throws.
          done()
          action()
        }, ms)
        return () => clearTimeout(timer)
      })
    },
    nextFrame(action: () => void) {
      remember((done) => {
        const frame = requestAnimationFrame(() => {
          done()
          action()
        })
        return () => cancelAnimationFrame(frame)
      })
    },
    clear() {
      for (const cancel of cancels) cancel()
      cancels.clear()
    },
  }
}
