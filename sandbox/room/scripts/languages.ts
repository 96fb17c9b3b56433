import { languageCode } from '../../seeds/languages.ts'
import { SCRIPT_LANGUAGES, type ScriptLanguage } from './script.ts'

/** The language in which the local tutor talks: English where it has no script in the learner's. */
export function scriptLanguage(name: string): ScriptLanguage {
  const code = languageCode(name)
  return SCRIPT_LANGUAGES.find((language) => language === code) ?? 'en'
}
