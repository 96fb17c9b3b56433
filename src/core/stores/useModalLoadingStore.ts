import { create } from 'zustand'

/** While `loading` is true, an overlay covers every screen. */
export const useModalLoadingStore = create<{ loading: boolean; setLoading: (loading: boolean) => void }>()((set) => ({
  loading: false,
  setLoading: (loading) => set({ loading }),
}))

/** Runs `work` while an overlay covers every screen. */
export function withLoadingOverlay<Result>(work: () => Promise<Result>) {
  const { setLoading } = useModalLoadingStore.getState()
  setLoading(true)
  return work().finally(() => setLoading(false))
}
