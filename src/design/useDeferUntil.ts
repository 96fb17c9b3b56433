import { useEffect, useState } from 'react'
import { useLatestRef } from './useLatestRef'

type Action = () => void

/** Gives a function that holds an action back until `ready`. Only the last one waits. */
export function useDeferUntil(ready: boolean) {
  const readyRef = useLatestRef(ready)
  const [deferral] = useState(() => {
    let waiting: Action | null = null
    function run() {
      const action = waiting
      waiting = null
      action?.()
    }
    function defer(action: Action) {
      waiting = action
      if (readyRef.current) run()
    }
    return { run, defer }
  })
  useEffect(() => {
    if (ready) deferral.run()
  }, [ready, deferral])
  return deferral.defer
}
