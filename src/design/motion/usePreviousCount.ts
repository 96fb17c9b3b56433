import { useState } from 'react'

/** Returns the count before its last change. */
export function usePreviousCount(count: number) {
  const [counts, setCounts] = useState({ previous: 0, current: count })
  if (count === counts.current) return counts.previous
  setCounts({ previous: counts.current, current: count })
  return counts.current
}
