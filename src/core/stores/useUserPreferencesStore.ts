import { create } from 'zustand'
import { hasGoogleSession } from '../account/useAuth'
import { getUserPreferences, updateUserPreferences } from '../api/user'
import { VOICES } from '../constants'
import { createReader, type ScreenData } from '../createReader'
import type { UserPreferences, UserPreferencesInput } from '../records/user'
import { captureWarning } from '../report'
import { getLanguageSettings } from '../texts/languages'
import { showError } from './showError'

type UserPreferencesState = ScreenData & {
  /** Before there is an account, only what the learner has changed. */
  preferences: Partial<UserPreferences> | null
  fetchPreferences: () => Promise<void>
  /** `language_preferences` needs to contain only what changes. */
  updatePreferences: (changes: Partial<UserPreferencesInput>) => Promise<void>
  reset: () => void
}

export const useUserPreferencesStore = create<UserPreferencesState>()((_set, get, store) => {
  const { read, tryAgain, change, reset } = createReader(store, {
    load: getUserPreferences,
    toState: (preferences) => ({ preferences }),
    failure: '[fetchPreferences] Failed to fetch user preferences',
  })
  return {
    isLoaded: false,
    tryAgain,
    preferences: null,
    fetchPreferences: async () => void (await read()),
    updatePreferences: async (changes) => {
      const merged = () => ({ ...changes, ...mergeLanguages(get().preferences, changes) })
      async function send() {
        const { preferences } = get()
        // With the first change, also send the defaults that the learner sees: those of the server may differ.
        const defaults = preferences?.id === undefined ? preferences : {}
        if (hasGoogleSession()) await updateUserPreferences({ ...defaults, ...merged() })
      }
      try {
        await change(({ preferences }) => ({ preferences: { ...preferences, ...merged() } }), send)
      } catch (error) {
        captureWarning('[updatePreferences] Failed to update user preferences', error)
        showError('error.network.connection')
      }
    },
    reset,
  }
})

type WithLanguages = Pick<Partial<UserPreferences>, 'language_preferences'>

/** Returns the preferences of all languages after `changes`, or nothing if there are no changes to them. */
function mergeLanguages(current: WithLanguages | null, { language_preferences: changes }: WithLanguages) {
  if (!changes) return {}
  const merged = { ...current?.language_preferences }
  for (const [language, change] of Object.entries(changes)) merged[language] = { ...merged[language], ...change }
  return { language_preferences: merged }
}

/** Returns the chosen voice, or the first one if the preferences have none or could not be read. */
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
