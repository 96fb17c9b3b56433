/*
 * Schedules timeouts and animation frames and remembers their handles, so that one call can cancel
 * whatever is still pending. A handle leaves its set just before its action runs, so the sets hold
 * pending work only.
 */
import { useEffect, useState } from 'react'

/** Returns timers that can all be cancelled with `clear`. They are also cancelled when the component unmounts. */
export function useTimers() {
  const [timers] = useState(createScheduler)
  // `clear` is itself the cleanup. It can be passed around alone because it uses the closure and
  // not `this`.
  useEffect(() => timers.clear, [timers])
  return timers
}

function createScheduler() {
  const timeouts = new Set<ReturnType<typeof setTimeout>>()
  const frames = new Set<number>()
  return {
    after(ms: number, action: () => void) {
      const timeout = setTimeout(() => {
        timeouts.delete(timeout)
        action()
      }, ms)
      timeouts.add(timeout)
    },
    nextFrame(action: () => void) {
      const frame = requestAnimationFrame(() => {
        frames.delete(frame)
        action()
      })
      frames.add(frame)
    },
    clear() {
      for (const timeout of timeouts) clearTimeout(timeout)
      for (const frame of frames) cancelAnimationFrame(frame)
      timeouts.clear()
      frames.clear()
    },
  }
}
