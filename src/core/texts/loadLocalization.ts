import { z } from 'zod'
import { supabase } from '../backend'
import { captureWarning } from '../report'
import { english } from './english'
import { loadLanguageConfigs } from './languages'
import { createLocalization, useLocalization } from './useLocalization'

const TextTable = z.record(z.string(), z.string()).nullable()

/** The tables that have been read, by language. */
const tables = new Map<string, Record<string, string>>()
let newestLoad = 0

/** Shows the app in this language, or in English when its texts can't be had. Never fails. */
export async function loadLocalization(nativeLanguage: string) {
  const load = ++newestLoad
  const [texts] = await Promise.all([loadTexts(nativeLanguage), loadLanguageConfigs()])
  // Another language may have been asked for in the meantime.
  if (load === newestLoad) useLocalization.setState(createLocalization(nativeLanguage, texts))
}

async function loadTexts(nativeLanguage: string) {
  const held = tables.get(nativeLanguage)
  if (held) return held
  try {
    const { data } = await supabase
      .from('app_localizations')
      .select('translations')
      .eq('language', nativeLanguage)
      .eq('version', english._version)
      .single()
      .throwOnError()
    const texts = TextTable.parse(data.translations) ?? {}
    tables.set(nativeLanguage, texts)
    return texts
  } catch (error) {
    captureWarning('[localization] Failed to load translations from database', error, { nativeLanguage })
    return english
  }
}
