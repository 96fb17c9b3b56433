import { create } from 'zustand'
import { capitalizeFirstLetter } from '../words'
import { english, type TextKey } from './english'
import { getLanguageConfig, getLanguageSettings, getTargetLanguages } from './languages'
import { loadLessons, loadRoleplays, loadTopics } from './libraries'

export type TextParams = Record<string, string | number>

/**
 * The texts of the app in the learner's language: `const { t } = useLocalization()`. `loadLocalization` replaces the
 * whole state, including the functions, so that all visible texts are rendered again in the new language.
 */
export const useLocalization = create(() => ({ ...createLocalization('English', english), isLoaded: false }))

export type Translate = ReturnType<typeof createLocalization>['t']

export function createLocalization(nativeLanguage: string, texts: Record<string, string>) {
  /** Returns the learner's text for a key, else the English one, else the key itself. */
  function getText(key: string, params: TextParams = {}) {
    const text = texts[key] ?? (english as Record<string, string>)[key]
    if (!text) return key
    return Object.entries(params).reduce(
      // Pass a function, because `replace` would interpret a "$&" in a plain text.
      (filled, [name, value]) => filled.replace(`{${name}}`, () => String(value)),
      text,
    )
  }
  function getTextOr(key: string, fallback: string) {
    const text = getText(key)
    return text === key ? fallback : text
  }
  return {
    nativeLanguage,
    /** For the format of dates, weekdays and numbers. */
    locale: getLanguageConfig(nativeLanguage)?.language_code ?? 'en',
    /** The languages that can be learned. */
    targetLanguages: getTargetLanguages(),
    t: (key: TextKey, params?: TextParams) => getText(key, params),
    getLocalizedLanguageName: (name: string) => capitalizeFirstLetter(getTextOr(`languages.${name}`, name)),
    /** For use within a sentence, where many languages write names of languages in lower case. */
    getLanguageInSentence: (name: string) => getTextOr(`languages.${name}`, name),
    getLocalizedCategory: (category: string) => getTextOr(`speak.chat.category.${category.toLowerCase()}`, category),
    getLocalizedLessons: () => loadLessons(nativeLanguage),
    getLocalizedRoleplays: () => loadRoleplays(nativeLanguage),
    getLocalizedTopics: () => loadTopics(nativeLanguage),
  }
}

/** Returns whether the app offers translations of texts in `language`. */
export function useNeedsTranslation(language: string) {
  const { nativeLanguage } = useLocalization()
  return language !== nativeLanguage && getLanguageSettings(language).needsTranslation
}

/** Returns a text outside components. */
export const getLocalizedText = (key: string, params?: TextParams) =>
  useLocalization.getState().t(key as TextKey, params)

/** Returns "day" or "days", "minute" or "minutes" in the app's language, by the plural rules of `language`. */
export function getPluralUnit(count: number, unit: string, language: string) {
  if (unit !== 'day' && unit !== 'minute') return unit
  const rules = new Intl.PluralRules(getLanguageConfig(language)?.language_code ?? 'en')
  return getLocalizedText(`plural.${unit}.${rules.select(count)}`)
}
