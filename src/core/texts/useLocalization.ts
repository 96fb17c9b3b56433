import { useAuth } from '../account/useAuth'
import type { TextKey } from './english'
import { detectDeviceLanguage, getLanguageConfig } from './languages'
import {
  getLocalizedLessonLibrary,
  getLocalizedRoleplayLibrary,
  getLocalizedText,
  getLocalizedTopicLibrary,
  type TextParams,
} from './localization'

/**
 * The texts of the app in the learner's language: `const { t } = useLocalization()`.
 *
 * Its functions are replaced when the native language changes, and only then: what a screen derives from `t` is
 * derived again at that moment. So texts must be loaded before the changed learner record is published.
 */
export function useLocalization() {
  // The compiler would call detectDeviceLanguage once and keep the answer from before the languages were loaded.
  'use no memo'
  const { user } = useAuth()
  return localizationFor(user?.native_language || detectDeviceLanguage())
}

export type Translate = ReturnType<typeof useLocalization>['t']

let localization: ReturnType<typeof createLocalization> | undefined

function localizationFor(nativeLanguage: string) {
  if (localization?.nativeLanguage !== nativeLanguage) localization = createLocalization(nativeLanguage)
  return localization
}

const createLocalization = (nativeLanguage: string) => ({
  nativeLanguage,
  /** For dates, weekdays and numbers. */
  locale: getLanguageConfig(nativeLanguage)?.language_code ?? 'en',
  t: (key: TextKey, params?: TextParams) => getLocalizedText(key, params),
  getLocalizedLanguageName: (name: string) => textOr(`languages.${name}`, name),
  getLocalizedCategory: (category: string) => textOr(`speak.chat.category.${category.toLowerCase()}`, category),
  getLocalizedLessons: () => getLocalizedLessonLibrary(nativeLanguage),
  getLocalizedRoleplays: () => getLocalizedRoleplayLibrary(nativeLanguage),
  getLocalizedTopics: () => getLocalizedTopicLibrary(nativeLanguage),
})

function textOr(key: string, fallback: string) {
  const text = getLocalizedText(key)
  return text === key ? fallback : text
}
