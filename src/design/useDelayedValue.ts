import { useEffect, useState } from 'react'

/** Returns `value` after a delay, and skips values that change again within the delay. Returns `first` until then. */
export function useDelayedValue<T>(value: T, milliseconds: number, first = value) {
  const [delayed, setDelayed] = useState(first)
  useEffect(() => {
    const timer = setTimeout(() => setDelayed(value), milliseconds)
    return () => clearTimeout(timer)
  }, [value, milliseconds])
  return delayed
}
