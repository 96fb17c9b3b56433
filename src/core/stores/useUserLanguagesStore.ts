import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import { getUserLanguages } from '../api/user'
import type { UserLanguage } from '../records/user'
import { captureError } from '../report'

type UserLanguagesState = {
  userLanguages: UserLanguage[]
  /** Says whether they could be read; if not, the held ones stay. */
  fetchUserLanguages: (userId: string) => Promise<boolean>
  reset: () => void
}

/** Answers that a newer fetch or a reset has overtaken are dropped. */
let newestFetch = 0

export const useUserLanguagesStore = create<UserLanguagesState>()((set) => ({
  userLanguages: [],
  fetchUserLanguages: async (userId) => {
    const fetch = ++newestFetch
    try {
      const userLanguages = await getUserLanguages(userId)
      if (fetch === newestFetch && isSignedIn(userId)) set({ userLanguages })
      return true
    } catch (error) {
      captureError('[fetchUserLanguages] Failed to fetch user languages', error)
      return false
    }
  },
  reset: () => {
    newestFetch++
    set({ userLanguages: [] })
  },
}))

export const activeLanguage = ({ userLanguages }: UserLanguagesState) =>
  userLanguages.find((language) => language.is_active)

/** The language that the learner studies now. */
export const useUserActiveLanguage = () => useUserLanguagesStore(activeLanguage)

/** The same outside components, read at that moment. */
export const getUserActiveLanguage = () => activeLanguage(useUserLanguagesStore.getState())

/** The names of the learned languages as they are now; later changes do not render the reader again. */
export const useUserLanguages = () => useUserLanguagesStore.getState().userLanguages.map(({ language }) => language)
