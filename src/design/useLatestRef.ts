import { useLayoutEffect, useRef } from 'react'

/** Gives long-lived callbacks the value of the latest render without subscribing them again. */
export function useLatestRef<T>(value: T) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  }, [value])
  return latest
}
