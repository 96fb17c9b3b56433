import { create } from 'zustand'
import { onSignedOut } from '@/core/account/useAuth'

export const NEW_LANGUAGE_CROSSFADE_MS = 300

type NewLanguageOnboardingStore = {
  active: boolean
  open: () => void
  close: () => void
}

/** `active` while the conversation for adding a language covers the home. */
export const useNewLanguageOnboardingStore = create<NewLanguageOnboardingStore>()((set) => ({
  active: false,
  open: () => set({ active: true }),
  close: () => set({ active: false }),
}))

onSignedOut(() => useNewLanguageOnboardingStore.getState().close())
