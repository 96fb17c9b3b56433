import { useState } from 'react'

type Line = {
  /** Absent until it has been fetched. */
  value: string | undefined
  shown: boolean
  fetch: () => Promise<string>
  set: (value: string) => void
  toggle: () => void
  /** A later press tries again. */
  onFailure: (error: unknown) => void
}

/** A translation or romanization under a text: fetched by the first press, shown and hidden by the others. */
export function useSupportingLine({ value, shown, fetch, set, toggle, onFailure }: Line) {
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
      .catch(onFailure)
      .finally(() => setLoading(false))
  }
  return { loading, press }
}
