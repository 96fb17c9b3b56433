import { z } from 'zod'
import { getLessonLibrary, getRoleplayLibrary } from '../api/conversations'
import { prefetchBrimoIcons } from '../api/icons'
import { getTopics } from '../api/topics'
import { answerOf, supabase } from '../backend'
import { captureWarning } from '../report'

export const loadLessons = cacheByLanguage((language) =>
  loadLibrary(
    {
      name: 'lessons',
      read: getLessonLibrary,
      localizations: 'lesson_library_localizations',
      id: 'lesson_id',
      texts: ['title', 'goal', 'overview', 'additional_instructions'],
    },
    language,
  ),
)

export const loadRoleplays = cacheByLanguage((language) =>
  loadLibrary(
    {
      name: 'roleplays',
      read: getRoleplayLibrary,
      localizations: 'roleplay_library_localizations',
      id: 'roleplay_id',
      texts: ['title', 'user_role', 'ai_role', 'scenario'],
    },
    language,
  ),
)

/** Caches the items of each language. If there were none, the next call loads them again. */
function cacheByLanguage<Item>(load: (language: string) => Promise<Item[]>) {
  const catalogues = new Map<string, Promise<Item[]>>()
  return (language: string) => {
    const catalogue = catalogues.get(language) ?? load(language)
    catalogues.set(language, catalogue)
    void catalogue.then((items) => items.length || catalogues.delete(language))
    return catalogue
  }
}

type Library<Item> = {
  name: string
  read: () => Promise<Item[]>
  localizations: string
  /** The column with the id of the translated item. */
  id: string
  texts: (keyof Item & string)[]
}

/**
 * Returns the English items with their translated texts. Returns an empty list if the items or the translations can't
 * be read.
 */
async function loadLibrary<Item extends { id: number }>(library: Library<Item>, language: string): Promise<Item[]> {
  const isEnglish = language === 'English'
  try {
    const [items, translations] = await Promise.all([
      library.read(),
      isEnglish ? undefined : loadTranslatedItems(library, language),
    ])
    return items.map((item) => ({ ...item, ...translations?.get(item.id) }))
  } catch (error) {
    const which = isEnglish ? `English ${library.name}` : library.name
    captureWarning(`[localization] Failed to load ${which}`, error, { nativeLanguage: language })
    return []
  }
}

/** Returns the translated texts by item id. Texts without a translation are left out. */
async function loadTranslatedItems<Item>({ localizations, id, texts }: Library<Item>, language: string) {
  const rows = await answerOf(
    supabase
      .from(localizations)
      .select([id, ...texts].join(','))
      .eq('language', language),
    z.array(z.record(z.string(), z.unknown())),
  )
  return new Map(
    rows.map((row) => [
      row[id],
      Object.fromEntries(texts.map((text) => [text, row[text]]).filter(([, text]) => text !== null)),
    ]),
  )
}

const loadTopicsInLanguage = cacheByLanguage(async (language) => {
  try {
    const topics = await getTopics(language)
    prefetchBrimoIcons(topics.map((topic) => topic.icon))
    return topics
  } catch (error) {
    captureWarning('[localization] Failed to load topic library', error, { nativeLanguage: language })
    return []
  }
})

/** Returns the topics in `language`, or in English if those can't be read. */
export async function loadTopics(language: string) {
  const topics = await loadTopicsInLanguage(language)
  return topics.length > 0 || language === 'English' ? topics : loadTopicsInLanguage('English')
}
