import { create } from 'zustand'
import { getUserLanguages } from '../api/user'
import { createReader, type ServerData } from '../createReader'
import type { UserLanguage } from '../records/user'

type UserLanguagesState = ServerData & {
  userLanguages: UserLanguage[]
  /** Returns whether the languages could be read. If not, `userLanguages` keeps its value. */
  fetchUserLanguages: (userId: string) => Promise<boolean>
  /** Registers a request that changes the languages, so that `fetchUserLanguages` waits for it. */
  trackChange: <Result>(request: Promise<Result>) => Promise<Result>
  reset: () => void
}

export const useUserLanguagesStore = create<UserLanguagesState>()((_set, _get, store) => {
  const { read, trackChange, reset } = createReader(store, {
    load: getUserLanguages,
    toState: (userLanguages) => ({ userLanguages }),
    failure: '[fetchUserLanguages] Failed to fetch user languages',
  })
  return {
    isLoaded: false,
    userLanguages: [],
    fetchUserLanguages: async (userId) => (await read(userId)) !== undefined,
    trackChange,
    reset,
  }
})

const activeLanguage = ({ userLanguages }: UserLanguagesState) => userLanguages.find((language) => language.is_active)

/** The language that the learner studies now. */
export const useUserActiveLanguage = () => useUserLanguagesStore(activeLanguage)

/** Like `useUserActiveLanguage`, for use outside components. */
export const getUserActiveLanguage = () => activeLanguage(useUserLanguagesStore.getState())

/** Calls `listener` when the learner changes from one active language to another. */
export function onLanguageChange(listener: (language: string) => void) {
  return useUserLanguagesStore.subscribe((now, before) => {
    const [language, previous] = [activeLanguage(now)?.language, activeLanguage(before)?.language]
    if (language && previous && language !== previous) listener(language)
  })
}

/** Returns the names of the learned languages. Does not render the component again when they change. */
export const useUserLanguages = () => useUserLanguagesStore.getState().userLanguages.map(({ language }) => language)
