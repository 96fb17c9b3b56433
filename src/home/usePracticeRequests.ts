import { useEffect, useEffectEvent } from 'react'
import { usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { usePracticeStartIntentStore } from '@/vocabulary/practice/usePracticeStartIntentStore'

/** A practice that was asked for over the home opens here, out of the progress page. */
export function usePracticeRequests(showProgressPage: () => void) {
  const { pending, clear } = usePracticeStartIntentStore()
  const open = useEffectEvent(() => {
    clear()
    showProgressPage()
    usePracticeShellStore.getState().open()
  })
  useEffect(() => {
    if (pending) open()
  }, [pending])
}
