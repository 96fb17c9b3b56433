import type { LanguagePreferences } from '@/core/records/user'
import { useUserActiveLanguage, useUserLanguages } from '@/core/stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { getLanguageSettings } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'

/** Returns the switches of each language that the learner studies. The active language comes first. */
export function useLanguageSwitches() {
  const { t, getLocalizedLanguageName, getLanguageInSentence } = useLocalization()
  const active = useUserActiveLanguage()?.language
  const languages = useUserLanguages()
  const all = useUserPreferencesStore(({ preferences }) => preferences?.language_preferences)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)

  function switchOf(language: string, field: keyof LanguagePreferences, label: string, byDefault: boolean) {
    const own = all?.[language]
    return {
      label,
      value: own?.[field] ?? byDefault,
      // Each update replaces the preferences of all languages, so it must wait until they have loaded.
      disabled: all === undefined,
      onValueChange: (value: boolean) =>
        void updatePreferences({ language_preferences: { ...all, [language]: { ...own, [field]: value } } }),
    }
  }

  const activeFirst = [...languages].sort((one, other) => Number(other === active) - Number(one === active))
  return activeFirst.map((language) => {
    const teaching = t('settings.preferences.teachInLanguage', { language: getLanguageInSentence(language) })
    const switches = [switchOf(language, 'immersive_mode', teaching, false)]
    if (getLanguageSettings(language).needsRomanization) {
      switches.unshift(switchOf(language, 'romanization_enabled', t('settings.preferences.showPronunciation'), true))
    }
    return { name: getLocalizedLanguageName(language), switches }
  })
}
