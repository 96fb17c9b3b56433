import { useEffect } from 'react'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'

/** Returns a function that shows or hides an overlay over the whole app. Unmounting the screen hides it as well. */
export function useLoadingOverlay() {
  const setLoading = useModalLoadingStore((store) => store.setLoading)
  useEffect(() => () => setLoading(false), [setLoading])
  return setLoading
}
