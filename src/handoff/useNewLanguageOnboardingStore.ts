import { create } from 'zustand'

export const NEW_LANGUAGE_CROSSFADE_MS = 300

type NewLanguageOnboardingStore = {
  active: boolean
  open: () => void
  close: () => void
}

/** Whether the conversation that adds a language covers the home. */
export const useNewLanguageOnboardingStore = create<NewLanguageOnboardingStore>()((set) => ({
  active: false,
  open: () => set({ active: true }),
  close: () => set({ active: false }),
}))
