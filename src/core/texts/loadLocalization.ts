import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import { createReader } from '../createReader'
import { captureError, captureWarning } from '../report'
import { english } from './english'
import { detectDeviceLanguage, hasLanguageConfigs, loadLanguageConfigs } from './languages'
import { createLocalization, useLocalization } from './useLocalization'

const TextTables = z.array(z.object({ translations: z.record(z.string(), z.string()).nullable() }))

/** The text tables that have been loaded, by language. */
const tables = new Map<string, Record<string, string>>()

const { read } = createReader(useLocalization, {
  load: async (chosen: string | null) => {
    await loadLanguageConfigs()
    const nativeLanguage = chosen ?? detectDeviceLanguage()
    return createLocalization(nativeLanguage, tables.get(nativeLanguage) ?? (await loadTexts(nativeLanguage)))
  },
  toState: (localization) => localization,
  failure: '[localization] Failed to load translations from database',
  reportFailure: (failure, error) =>
    hasLanguageConfigs()
      ? captureWarning(failure, error)
      : captureError('[language] Failed to load language configs from database', error),
})

/**
 * Changes the app's language to `nativeLanguage`, or to the device's language if it is null. Until the
 * texts have loaded, the app keeps its language, which is English after the start. Never throws.
 */
export const loadLocalization = async (nativeLanguage: string | null) => void (await read(nativeLanguage))

async function loadTexts(language: string) {
  const [table] = await answerOf(
    supabase.from('app_localizations').select('translations').eq('language', language).eq('version', english._version),
    TextTables,
  )
  const texts = table?.translations ?? {}
  if (table) tables.set(language, texts)
  else captureWarning('[localization] No translations', undefined, { language })
  return texts
}
