import { create } from 'zustand'

/** While `loading` is true, an overlay covers every screen. */
export const useModalLoadingStore = create<{ loading: boolean; setLoading: (loading: boolean) => void }>()((set) => ({
  loading: false,
  setLoading: (loading) => set({ loading }),
}))
