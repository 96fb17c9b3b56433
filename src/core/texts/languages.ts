import { getLocales } from 'expo-localization'
import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import { singleFlight } from '../waiting'

const LanguageConfigSchema = z.object({
  id: z.number(),
  name: z.string(),
  /** A code such as "en". It is only used to detect the device's language, and to format dates, numbers and plurals. */
  language_code: z.string(),
  native_name: z.string(),
  is_learning_supported: z.boolean(),
  is_native_supported: z.boolean(),
  supports_romanization: z.boolean(),
  supports_translation: z.boolean(),
  display_order: z.number(),
  icon_svg: z.string().nullable(),
})
/** A language that the app offers. Everywhere in the app, a language is identified by its `name`, such as "Spanish". */
export type LanguageConfig = z.infer<typeof LanguageConfigSchema>

/** Filled by the first successful request, and kept while the app runs. */
let catalogue: LanguageConfig[] = []

export const hasLanguageConfigs = () => catalogue.length > 0

/** Throws if the languages can't be read. `loadLocalization` then tries again. */
export async function loadLanguageConfigs() {
  if (!hasLanguageConfigs()) await readCatalogue()
}

const readCatalogue = singleFlight(async () => {
  const columns = Object.keys(LanguageConfigSchema.shape).join(', ')
  catalogue = await answerOf(
    supabase.from('languages').select(columns).order('display_order'),
    z.array(LanguageConfigSchema),
  )
})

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

/** Puts the selected language first, then the learner's languages in their order, then the others. */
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

/**
 * Returns the device's language if the app has texts in it, else English. Returns English until the languages have
 * loaded.
 */
export function detectDeviceLanguage(): string {
  const language = getLanguageConfigByCode(getLocales()[0]?.languageCode ?? 'en')
  return language?.is_native_supported ? language.name : 'English'
}

/** Like `detectDeviceLanguage`, but first waits until the languages have loaded. */
export async function loadDeviceLanguage() {
  await loadLanguageConfigs()
  return detectDeviceLanguage()
}
