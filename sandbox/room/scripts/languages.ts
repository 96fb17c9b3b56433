import { languageCode } from '../../seeds/languages.ts'
import { SCRIPT_LANGUAGES, type ScriptLanguage } from './script.ts'

/** Returns the language in which the tutor speaks: English if there is no script in `name`. */
export function scriptLanguage(name: string): ScriptLanguage {
  const code = languageCode(name)
  return SCRIPT_LANGUAGES.find((language) => language === code) ?? 'en'
}
