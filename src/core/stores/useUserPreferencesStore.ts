import { create } from 'zustand'
import { getLearnerId, hasGoogleSession, isSignedIn } from '../account/useAuth'
import { getUserPreferences, updateUserPreferences } from '../api/user'
import { VOICES } from '../constants'
import { createReader, type ScreenData } from '../createReader'
import { createOptimisticChanges } from '../optimisticChanges'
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

export const useUserPreferencesStore = create<UserPreferencesState>()((set, get, store) => {
  const { read, tryAgain, trackChange, reset } = createReader(store, {
    load: getUserPreferences,
    toState: (preferences) => ({ preferences }),
    failure: '[fetchPreferences] Failed to fetch user preferences',
  })
  const change = createOptimisticChanges({
    getValue: () => get().preferences,
    setValue: (preferences) => set({ preferences }),
  })
  async function send(changes: Partial<UserPreferencesInput>) {
    if (!hasGoogleSession()) return
    const learner = getLearnerId()
    const mayBeFirstChange = get().preferences?.id === undefined
    // The server replaces the preferences of all languages at once, and another device may have changed some of them.
    const current = mayBeFirstChange || changes.language_preferences ? await getUserPreferences() : {}
    if (!isSignedIn(learner)) return
    // With the first change, also send the defaults that the learner sees: those of the server may differ.
    const defaults = current.id === undefined ? current : {}
    await updateUserPreferences({ ...defaults, ...changes, ...mergeLanguages(current, changes) })
  }
  return {
    isLoaded: false,
    tryAgain,
    preferences: null,
    fetchPreferences: async () => void (await read()),
    updatePreferences: async (changes) => {
      const merge = (preferences: Partial<UserPreferences> | null) => ({
        ...preferences,
        ...changes,
        ...mergeLanguages(preferences, changes),
      })
      try {
        await trackChange(change(merge, () => send(changes)))
      } catch (error) {
        captureWarning('[updatePreferences] Failed to update user preferences', error)
        showError('error.network.connection')
        void read() // perhaps only the response was lost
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
