import { useEffect, useState } from 'react'

/**
 * Returns `value` after a delay, and skips values that change again within the delay. Until then, returns `first`, which
 * is the first `value` by default.
 */
export function useDelayedValue<T>(value: T, milliseconds: number, { first }: { first: T } = { first: value }) {
  const [delayed, setDelayed] = useState(first)
  useEffect(() => {
    const timer = setTimeout(() => setDelayed(value), milliseconds)
    return () => clearTimeout(timer)
  }, [value, milliseconds])
  return delayed
}
