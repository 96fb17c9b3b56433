import { useEffect, useState } from 'react'
import { useLatestRef } from '../../core/useLatestRef'

type Action = () => void

/**
 * Returns a function that runs an action as soon as `ready` is true. If several actions are waiting, only the last
 * one runs.
 */
export function useDeferUntil(ready: boolean) {
  const readyRef = useLatestRef(ready)
  const [deferral] = useState(() => {
    let waitingAction: Action | null = null
    function run() {
      const action = waitingAction
      waitingAction = null
      action?.()
    }
    function defer(action: Action) {
      waitingAction = action
      if (readyRef.current) run()
    }
    return { run, defer }
  })
  useEffect(() => {
    if (ready) deferral.run()
  }, [ready, deferral])
  return deferral.defer
}
