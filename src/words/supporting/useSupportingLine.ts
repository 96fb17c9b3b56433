import { useState } from 'react'

type Line = {
  /** Undefined until it has been fetched. */
  value: string | undefined
  shown: boolean
  fetch: () => Promise<string>
  set: (value: string) => void
  toggle: () => void
  /** Called if fetching fails. The next press tries again. */
  onFailure: (error: unknown) => void
}

/**
 * State of a translation or romanization below a text. The first press fetches and shows it. Later presses hide and
 * show it.
 */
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
