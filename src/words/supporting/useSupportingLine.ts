import { useState } from 'react'
import { captureError } from '@/core/report'

type Line = {
  /** Absent until it has been fetched. */
  value: string | undefined
  shown: boolean
  fetch: () => Promise<string>
  set: (value: string) => void
  toggle: () => void
  /** Reported when the fetch fails; a later press tries again. */
  failure: string
}

/** A translation or romanization under a text: fetched by the first press, shown and hidden by the others. */
export function useSupportingLine({ value, shown, fetch, set, toggle, failure }: Line) {
  const [loading, setLoading] = useState(false)

  function press() {
    if (loading) return
    if (shown || value !== undefined) return toggle()
    setLoading(true)
    fetch()
      .then((fetched) => {
        set(fetched)
        toggle()
      })
      .catch((error) => captureError(failure, error))
      .finally(() => setLoading(false))
  }
  return { loading, press }
}
