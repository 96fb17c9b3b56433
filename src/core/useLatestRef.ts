import { useLayoutEffect, useRef } from 'react'

/** Returns a ref with the value of the latest render. Callbacks can read it without being subscribed again. */
export function useLatestRef<T>(value: T) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  }, [value])
  return latest
}
