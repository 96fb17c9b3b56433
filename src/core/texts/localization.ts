import { z } from 'zod'
import { supabase } from '../backend'
import type { LessonLibraryItem, RoleplayLibraryItem } from '../records/conversation'
import type { LibraryTopic } from '../records/topic'
import { captureError, captureWarning } from '../report'
import { english } from './english'
import { loadLessons, loadRoleplays, loadTopics } from './libraries'

/** The texts and catalogues of one native language. A load replaces it whole, so no reader sees two languages. */
export type LocalizationCache = {
  nativeLanguage: string
  translations: Record<string, string>
  lessons: LessonLibraryItem[]
  roleplays: RoleplayLibraryItem[]
  topics: LibraryTopic[]
}

export type TextParams = Record<string, string | number>

const createDefaultLocalizationCache = (): LocalizationCache => ({
  nativeLanguage: 'English',
  translations: english,
  lessons: [],
  roleplays: [],
  topics: [],
})

let cache = createDefaultLocalizationCache()
let newestLoad = 0

/** Holds the result of a load, unless another language was asked for in the meantime. */
function keep(loaded: LocalizationCache, load: number) {
  if (load === newestLoad) cache = loaded
  return loaded
}

/** Texts and catalogues, in English when the texts of the language can't be had. Never fails. */
export async function loadLocalization(nativeLanguage: string): Promise<LocalizationCache> {
  const load = ++newestLoad
  const { lessons, roleplays, topics } = cache
  if (cache.nativeLanguage === nativeLanguage && lessons.length && roleplays.length && topics.length) return cache
  try {
    const [translations, lessons, roleplays, topics] = await Promise.all([
      loadTextTable(nativeLanguage),
      loadLessons(nativeLanguage),
      loadRoleplays(nativeLanguage),
      loadTopics(nativeLanguage),
    ])
    return keep({ nativeLanguage, translations, lessons, roleplays, topics }, load)
  } catch (error) {
    captureError('[localization] Failed to load native localization; falling back to English', error, {
      nativeLanguage,
    })
    return keep(
      {
        ...createDefaultLocalizationCache(),
        lessons: await loadLessons('English'),
        roleplays: await loadRoleplays('English'),
        topics: await loadTopics('English'),
      },
      load,
    )
  }
}

/** The texts alone, for someone who has no account yet. Never fails. */
export async function loadTranslations(nativeLanguage: string): Promise<{ translations: Record<string, string> }> {
  const load = ++newestLoad
  const translations = await loadTextTable(nativeLanguage).catch(() => english)
  return keep({ ...createDefaultLocalizationCache(), nativeLanguage, translations }, load)
}

const TextTable = z.record(z.string(), z.string()).nullable()

async function loadTextTable(nativeLanguage: string): Promise<Record<string, string>> {
  try {
    const { data } = await supabase
      .from('app_localizations')
      .select('translations')
      .eq('language', nativeLanguage)
      .eq('version', english._version)
      .single()
      .retry(false) // the splash waits
      .throwOnError()
    return TextTable.parse(data.translations) ?? {}
  } catch (error) {
    captureWarning('[localization] Failed to load translations from database', error, { nativeLanguage })
    throw error
  }
}

/** The learner's text for a key, else the English one, else the key itself. */
export function getLocalizedText(key: string, params: TextParams = {}): string {
  const text = cache.translations[key] ?? (english as Record<string, string>)[key]
  if (!text) return key
  return Object.entries(params).reduce(
    // The value comes from a function, because `replace` gives "$&" in a plain text a meaning of its own.
    (filled, [name, value]) => filled.replace(`{${name}}`, () => String(value)),
    text,
  )
}

export const getLocalizedLessonLibrary = (nativeLanguage: string) => getLibrary('lessons', nativeLanguage)
export const getLocalizedRoleplayLibrary = (nativeLanguage: string) => getLibrary('roleplays', nativeLanguage)
export const getLocalizedTopicLibrary = (nativeLanguage: string) => getLibrary('topics', nativeLanguage)

async function getLibrary<Kind extends 'lessons' | 'roleplays' | 'topics'>(kind: Kind, nativeLanguage: string) {
  const isHeld = cache.nativeLanguage === nativeLanguage && cache[kind].length > 0
  return (isHeld ? cache : await loadLocalization(nativeLanguage))[kind]
}

export async function clearLocalizationCache() {
  newestLoad++
  cache = createDefaultLocalizationCache()
}
