import { useEffect, useState } from 'react'

/** The value as it was some time ago; a change that is taken back meanwhile never shows. */
export function useDelayedValue<T>(value: T, milliseconds: number, first = value) {
  const [delayed, setDelayed] = useState(first)
  useEffect(() => {
    const timer = setTimeout(() => setDelayed(value), milliseconds)
    return () => clearTimeout(timer)
  }, [value, milliseconds])
  return delayed
}
