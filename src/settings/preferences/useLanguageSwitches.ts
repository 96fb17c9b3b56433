/*
 * Turns the learner's languages into named groups of switches with labels, values and handlers,
 * ready for the screen to show. The languages come from one store and their preferences from
 * another, so a language without saved preferences still gets its switches, with default values.
 * Changes go back to the preferences store under the key of the language.
 */
import type { LanguagePreferences } from '@/core/records/user'
import { useUserActiveLanguage, useUserLanguages } from '@/core/stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { getLanguageSettings } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'

/**
 * `field` is both the key that is read and the key that is written. `defaultValue` shows until a
 * value has been stored.
 */
type LanguageSwitch = { field: keyof LanguagePreferences; label: string; defaultValue: boolean }

/** Returns the switches of each language that the learner studies. The active language comes first. */
export function useLanguageSwitches() {
  const { t, getLocalizedLanguageName, getLanguageInSentence } = useLocalization()
  const activeLanguage = useUserActiveLanguage()?.language
  const languages = useUserLanguages()
  const preferencesByLanguage = useUserPreferencesStore(({ preferences }) => preferences?.language_preferences)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)

  function createSwitch(language: string, { field, label, defaultValue }: LanguageSwitch) {
    return {
      label,
      value: preferencesByLanguage?.[language]?.[field] ?? defaultValue,
      // Sends just the changed field under its language, for example `{ language_preferences: {
      // [language]: { immersive_mode: true } } }`, not the full set of preferences.
      onValueChange: (value: boolean) =>
        void updatePreferences({ language_preferences: { [language]: { [field]: value } } }),
    }
  }

  // `sort` changes its array, so it works on a copy and leaves the store's list alone. The active
  // language compares as -1 against another one, and two others compare as 0 and keep their order:
  // a, b, c with c active becomes c, a, b.
  const activeFirst = [...languages].sort(
    (one, other) => Number(other === activeLanguage) - Number(one === activeLanguage),
  )
  return activeFirst.map((language) => {
    const immersionLabel = t('settings.preferences.teachInLanguage', { language: getLanguageInSentence(language) })
    const immersion = { field: 'immersive_mode', label: immersionLabel, defaultValue: false } as const
    const romanization = {
      field: 'romanization_enabled',
      label: t('settings.preferences.showPronunciation'),
      defaultValue: true,
    } as const
    const switches = getLanguageSettings(language).needsRomanization ? [romanization, immersion] : [immersion]
    return {
      name: getLocalizedLanguageName(language),
      switches: switches.map((languageSwitch) => createSwitch(language, languageSwitch)),
    }
  })
}
