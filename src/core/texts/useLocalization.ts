import { create } from 'zustand'
import { capitalizeFirstLetter } from '../words'
import { english, type TextKey } from './english'
import { getLanguageConfig, getTargetLanguages } from './languages'
import { loadLessons, loadRoleplays, loadTopics } from './libraries'

export type TextParams = Record<string, string | number>

/**
 * The texts of the app in the learner's language: `const { t } = useLocalization()`. `loadLocalization` replaces it
 * whole, functions included, so what is on screen is drawn again in the new language.
 */
export const useLocalization = create(() => ({ ...createLocalization('English', english), isKnown: false }))

export type Translate = ReturnType<typeof createLocalization>['t']

export function createLocalization(nativeLanguage: string, texts: Record<string, string>) {
  /** The learner's text for a key, else the English one, else the key itself. */
  function getText(key: string, params: TextParams = {}) {
    const text = texts[key] ?? (english as Record<string, string>)[key]
    if (!text) return key
    return Object.entries(params).reduce(
      // The value comes from a function, because `replace` gives "$&" in a plain text a meaning of its own.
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
    /** For dates, weekdays and numbers. */
    locale: getLanguageConfig(nativeLanguage)?.language_code ?? 'en',
    /** What can be learnt. */
    targetLanguages: getTargetLanguages(),
    t: (key: TextKey, params?: TextParams) => getText(key, params),
    getLocalizedLanguageName: (name: string) => capitalizeFirstLetter(getTextOr(`languages.${name}`, name)),
    /** Within a sentence, where many languages write it small. */
    getLanguageInSentence: (name: string) => getTextOr(`languages.${name}`, name),
    getLocalizedCategory: (category: string) => getTextOr(`speak.chat.category.${category.toLowerCase()}`, category),
    getLocalizedLessons: () => loadLessons(nativeLanguage),
    getLocalizedRoleplays: () => loadRoleplays(nativeLanguage),
    getLocalizedTopics: () => loadTopics(nativeLanguage),
  }
}

/** Outside screens: the text as it is now. */
export const getLocalizedText = (key: string, params?: TextParams) =>
  useLocalization.getState().t(key as TextKey, params)

/** "day" or "days", "minute" or "minutes", by the plural rules of the language. */
export function getPluralUnit(count: number, unit: string, language: string) {
  if (unit !== 'day' && unit !== 'minute') return unit
  const rules = new Intl.PluralRules(getLanguageConfig(language)?.language_code ?? 'en')
  return getLocalizedText(`plural.${unit}.${rules.select(count)}`)
}
