/*
 * Loads lessons, roleplays and topics in a given language. Lessons and roleplays arrive in English
 * and get their texts replaced from a table of translations, whereas topics are requested directly
 * in the language. They also fail differently: a list of lessons or roleplays rejects if either of
 * its requests does, but topics fall back to English.
 */
import { z } from 'zod'
import { loadOnce } from '@/platform/runtime/loadOnce'
import { getLessonLibrary, getRoleplayLibrary } from '../api/conversations'
import { prefetchBrimoIcons } from '../api/icons'
import { getTopics } from '../api/topics'
import { answerOf, supabase } from '../backend'
import { captureWarning } from '../report'

export const loadLessons = (language: string) =>
  translateItems(getLessonLibrary(), language, {
    table: 'lesson_library_localizations',
    idColumn: 'lesson_id',
    texts: ['title', 'goal', 'overview', 'additional_instructions'],
  })

export const loadRoleplays = (language: string) =>
  translateItems(getRoleplayLibrary(), language, {
    table: 'roleplay_library_localizations',
    idColumn: 'roleplay_id',
    texts: ['title', 'user_role', 'ai_role', 'scenario'],
  })

type Translations<Item> = {
  table: string
  /** The column with the id of the translated item. */
  idColumn: string
  texts: (keyof Item & string)[]
}

/** Replaces the English texts of the items. Texts without a translation stay English. */
async function translateItems<Item extends { id: number }>(
  englishItems: Promise<Item[]>,
  language: string,
  { table, idColumn, texts }: Translations<Item>,
): Promise<Item[]> {
  if (language === 'English') return englishItems
  const columns = [idColumn, ...texts].join(',')
  const [items, rows] = await Promise.all([
    englishItems,
    answerOf(supabase.from(table).select(columns).eq('language', language), z.array(z.record(z.string(), z.unknown()))),
  ])
  return items.map((item) => {
    const row = rows.find((row) => row[idColumn] === item.id)
    // A null column or a missing row keeps the English text: a row with the title "En el mercado"
    // and a null goal replaces only the title. An empty string is not null, so it does replace the
    // text.
    const translated = texts.filter((text) => row && row[text] !== null).map((text) => [text, row?.[text]])
    return { ...item, ...Object.fromEntries(translated) }
  })
}

const loadTopicsIn = loadOnce(async (language: string) => {
  const topics = await getTopics(language)
  // Not awaited, so the topics don't wait for their icons.
  prefetchBrimoIcons(topics.map((topic) => topic.icon))
  return topics
})

/** Returns the topics in `language`, or in English if those can't be read. */
export const loadTopics = (language: string) =>
  loadTopicsIn(language).catch((error) => {
    captureWarning('[localization] Failed to load topic library', error, { nativeLanguage: language })
    // If English can't be read either, the caller gets the rejection.
    return loadTopicsIn('English')
  })
