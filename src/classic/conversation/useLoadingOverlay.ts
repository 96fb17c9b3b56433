import { useEffect } from 'react'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'

/** Gives the switch of the layer that covers the app while a conversation ends. It goes with its screen at the latest. */
export function useLoadingOverlay() {
  const setLoading = useModalLoadingStore((store) => store.setLoading)
  useEffect(() => () => setLoading(false), [setLoading])
  return setLoading
}
