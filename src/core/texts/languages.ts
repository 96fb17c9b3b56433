import { getLocales } from 'expo-localization'
import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import { shared } from '../waiting'

const LanguageConfigSchema = z.object({
  id: z.number(),
  name: z.string(),
  /** Serves only the device's locale, dates, numbers and plural rules. */
  language_code: z.string(),
  native_name: z.string(),
  is_learning_supported: z.boolean(),
  is_native_supported: z.boolean(),
  supports_romanization: z.boolean(),
  supports_translation: z.boolean(),
  display_order: z.number(),
  icon_svg: z.string().nullable(),
})
/** A language that the app offers. Everywhere in the app a language is named by its `name`, such as "Spanish". */
export type LanguageConfig = z.infer<typeof LanguageConfigSchema>

/** Filled by the first load that gives rows and kept for the life of the process. */
let catalogue: LanguageConfig[] = []

/** Fails when it can't be read; `loadLocalization` then tries again. */
export async function loadLanguageConfigs() {
  if (!catalogue.length) await readCatalogue()
}

const readCatalogue = shared(async () => {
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
