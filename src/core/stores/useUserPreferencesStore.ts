import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import { getUserPreferences, updateUserPreferences } from '../api/user'
import { supabase } from '../backend'
import { VOICES } from '../constants'
import type { UserPreferences, UserPreferencesInput } from '../records/user'
import { captureError, captureWarning } from '../report'
import { getLanguageSettings } from '../texts/languages'

type UserPreferencesState = {
  /** Before an account exists only what the learner has changed. */
  preferences: Partial<UserPreferences> | null
  fetchPreferences: () => Promise<void>
  updatePreferences: (changes: Partial<UserPreferencesInput>) => Promise<void>
  reset: () => void
}

/** The question that is under way. Whoever asks meanwhile gets its answer too. */
let fetching: Promise<void> | undefined
/** What the learner has changed since it was asked: the answer may not know of it. */
let changedMeanwhile: Partial<UserPreferencesInput> = {}

export const useUserPreferencesStore = create<UserPreferencesState>()((set) => ({
  preferences: null,
  fetchPreferences: () => {
    if (fetching) return fetching
    const reading = readPreferences().finally(() => {
      if (fetching === reading) fetching = undefined
    })
    fetching = reading
    return reading

    async function readPreferences() {
      const learner = getLearnerId()
      changedMeanwhile = {}
      try {
        const preferences = await getUserPreferences()
        if (isSignedIn(learner)) set({ preferences: { ...preferences, ...changedMeanwhile } })
      } catch (error) {
        captureError('[fetchPreferences] Failed to fetch user preferences', error)
      }
    }
  },
  updatePreferences: async (changes) => {
    Object.assign(changedMeanwhile, changes)
    set(({ preferences }) => ({ preferences: { ...preferences, ...changes } }))
    try {
      const { data } = await supabase.auth.getSession()
      if (!data.session?.user.is_anonymous) await updateUserPreferences(changes)
    } catch (error) {
      captureWarning('[updatePreferences] Failed to update user preferences', error)
    }
  },
  reset: () => {
    fetching = undefined
    changedMeanwhile = {}
    set({ preferences: null })
  },
}))

/** Whoever has chosen none, or whose choice could not be read, hears the first. */
export const useTutorVoice = () => useUserPreferencesStore(({ preferences }) => preferences?.tutor_voice ?? VOICES[0])

export function useRomanizationEnabled(language: string) {
  const enabled = useUserPreferencesStore(
    ({ preferences }) => preferences?.language_preferences?.[language]?.romanization_enabled ?? true,
  )
  return getLanguageSettings(language).needsRomanization && enabled
}

export function useHandsFreeMode() {
  return useUserPreferencesStore(({ preferences }) => preferences?.hands_free_mode ?? false)
}
