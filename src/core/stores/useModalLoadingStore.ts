import { create } from 'zustand'

/** While `loading`, an overlay covers every screen. */
export const useModalLoadingStore = create<{ loading: boolean; setLoading: (loading: boolean) => void }>()((set) => ({
  loading: false,
  setLoading: (loading) => set({ loading }),
}))
