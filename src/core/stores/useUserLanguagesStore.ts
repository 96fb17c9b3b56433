import { create } from 'zustand'
import { getUserLanguages } from '../api/user'
import { createReader, type Held } from '../createReader'
import type { UserLanguage } from '../records/user'

type UserLanguagesState = Held & {
  userLanguages: UserLanguage[]
  /** Says whether they could be read; if not, the held ones stay. */
  fetchUserLanguages: (userId: string) => Promise<boolean>
  /** What is read meanwhile waits for the change. */
  change: <Result>(request: Promise<Result>) => Promise<Result>
  reset: () => void
}

export const useUserLanguagesStore = create<UserLanguagesState>()((_set, _get, store) => {
  const { read, change, reset } = createReader(store, {
    ask: getUserLanguages,
    hold: (userLanguages) => ({ userLanguages }),
    failure: '[fetchUserLanguages] Failed to fetch user languages',
  })
  return {
    isKnown: false,
    userLanguages: [],
    fetchUserLanguages: async (userId) => (await read(userId)) !== undefined,
    change,
    reset,
  }
})

const activeLanguage = ({ userLanguages }: UserLanguagesState) => userLanguages.find((language) => language.is_active)

/** The language that the learner studies now. */
export const useUserActiveLanguage = () => useUserLanguagesStore(activeLanguage)

/** The same outside components, read at that moment. */
export const getUserActiveLanguage = () => activeLanguage(useUserLanguagesStore.getState())

/** Calls back when the learner turns from one language to another. */
export function onLanguageChange(listener: (language: string) => void) {
  return useUserLanguagesStore.subscribe((now, before) => {
    const [language, previous] = [activeLanguage(now)?.language, activeLanguage(before)?.language]
    if (language && previous && language !== previous) listener(language)
  })
}

/** The names of the learned languages as they are now; later changes do not render the reader again. */
export const useUserLanguages = () => useUserLanguagesStore.getState().userLanguages.map(({ language }) => language)
