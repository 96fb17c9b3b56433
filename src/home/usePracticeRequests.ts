import { useEffect, useEffectEvent } from 'react'
import { usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { usePracticeStartIntentStore } from '@/vocabulary/practice/usePracticeStartIntentStore'

/** Opens the practice on the progress page when another screen has requested it. */
export function usePracticeRequests(showProgressPage: () => void) {
  const { pending, clear } = usePracticeStartIntentStore()
  const openPractice = useEffectEvent(() => {
    clear()
    showProgressPage()
    usePracticeShellStore.getState().open()
  })
  useEffect(() => {
    if (pending) openPractice()
  }, [pending])
}
