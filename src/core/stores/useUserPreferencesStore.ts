import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import { getUserPreferences, updateUserPreferences } from '../api/user'
import { supabase } from '../backend'
import { VOICES } from '../constants'
import { createReader, type ServerData } from '../createReader'
import type { UserPreferences, UserPreferencesInput } from '../records/user'
import { captureWarning } from '../report'
import { getLanguageSettings } from '../texts/languages'
import { createQueue } from '../waiting'
import { showError } from './showError'

type UserPreferencesState = ServerData & {
  /** Before there is an account, only what the learner has changed. */
  preferences: Partial<UserPreferences> | null
  fetchPreferences: () => Promise<void>
  /** `language_preferences` needs to contain only what changes. */
  updatePreferences: (changes: Partial<UserPreferencesInput>) => Promise<void>
  reset: () => void
}

export const useUserPreferencesStore = create<UserPreferencesState>()((set, get, store) => {
  const { read, trackChange, reset } = createReader(store, {
    load: getUserPreferences,
    toState: (preferences) => ({ preferences }),
    failure: '[fetchPreferences] Failed to fetch user preferences',
  })
  const sendInTurn = createQueue()
  function save(changes: Partial<UserPreferencesInput>) {
    const learner = getLearnerId()
    return sendInTurn(async () => {
      const { data } = await supabase.auth.getSession()
      if (data.session?.user.is_anonymous || !isSignedIn(learner)) return
      // The server replaces the preferences of all languages at once, and another device may have changed some of them.
      const current = changes.language_preferences ? await getUserPreferences() : {}
      await updateUserPreferences({ ...changes, ...mergeLanguages(current, changes) })
    })
  }
  return {
    isLoaded: false,
    preferences: null,
    fetchPreferences: async () => void (await read()),
    updatePreferences: async (changes) => {
      const learner = getLearnerId()
      const { preferences: before, isLoaded } = get()
      const isFirstChange = isLoaded && before?.id === undefined
      set(({ preferences }) => ({
        preferences: { ...preferences, ...changes, ...mergeLanguages(preferences, changes) },
      }))
      try {
        // With the first change, also send the defaults that the learner sees: those of the server may differ.
        await trackChange(save(isFirstChange ? { ...get().preferences } : changes))
      } catch (error) {
        captureWarning('[updatePreferences] Failed to update user preferences', error)
        if (!isSignedIn(learner)) return
        showError('error.network.connection')
        const refused = Object.keys(changes) as (keyof UserPreferencesInput)[]
        const old = Object.fromEntries(refused.map((name) => [name, before?.[name]]))
        set(({ preferences }) => ({ preferences: { ...preferences, ...old } }))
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
