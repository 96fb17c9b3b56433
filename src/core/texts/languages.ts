import { getLocales } from 'expo-localization'
import { supabase } from '../backend'
import { captureError } from '../report'

/** A language that the app offers. Everywhere in the app a language is named by its `name`, such as "Spanish". */
export type LanguageConfig = {
  id: number
  name: string
  /** Serves only the device's locale, dates, numbers and plural rules. */
  language_code: string
  native_name: string
  is_learning_supported: boolean
  is_native_supported: boolean
  supports_romanization: boolean
  supports_translation: boolean
  display_order: number
  icon_svg: string | null
}

const COLUMNS =
  'id, name, language_code, native_name, is_learning_supported, is_native_supported, supports_romanization, supports_translation, display_order, icon_svg'

/** Filled by the first load that gives rows and kept for the life of the process. */
let catalogue: LanguageConfig[] = []

export async function loadLanguageConfigs(): Promise<LanguageConfig[]> {
  if (catalogue.length) return catalogue
  loading ??= readCatalogue().finally(() => {
    loading = null
  })
  return loading
}

let loading: Promise<LanguageConfig[]> | null = null

async function readCatalogue() {
  const { data, error } = await supabase
    .from('languages')
    .select(COLUMNS)
    .order('display_order')
    .overrideTypes<LanguageConfig[], { merge: false }>()
  if (error) captureError('[language] Failed to load language configs from database', error)
  if (data?.length) catalogue = data
  return data ?? []
}

export const getLanguageConfig = (name: string) => catalogue.find((language) => language.name === name)

export const getLanguageConfigByCode = (code: string) => catalogue.find((language) => language.language_code === code)

export const getTargetLanguages = () => catalogue.filter((language) => language.is_learning_supported)

export const getNativeLanguages = () => catalogue.filter((language) => language.is_native_supported)

export function getLanguageSettings(name: string) {
  const language = getLanguageConfig(name)
  return {
    needsRomanization: language?.supports_romanization ?? false,
    needsTranslation: language?.supports_translation ?? true,
  }
}

export function pinSelectedLanguageFirst(languages: LanguageConfig[], selected?: string | null): LanguageConfig[] {
  return pinFirst(languages, selected ? [selected] : [])
}

/** The selected language, then the learner's own in their order, then the others. */
export function pinUserLanguagesFirst(
  languages: LanguageConfig[],
  userLanguages: { language: string }[],
  selected?: string | null,
): LanguageConfig[] {
  const learned = userLanguages.map(({ language }) => language)
  return pinFirst(languages, selected ? [selected, ...learned] : learned)
}

function pinFirst(languages: LanguageConfig[], names: string[]) {
  const pinned = [...new Set(names)].flatMap((name) => languages.find((language) => language.name === name) ?? [])
  return [...pinned, ...languages.filter((language) => !pinned.includes(language))]
}

/** The device's language if the app has its texts, else English. English also before the catalogue is loaded. */
export function detectDeviceLanguage(): string {
  const language = getLanguageConfigByCode(getLocales()[0]?.languageCode ?? 'en')
  return language?.is_native_supported ? language.name : 'English'
}
