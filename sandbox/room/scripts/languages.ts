import { languageCode } from '../../seeds/languages.ts'
import { type Phrase, SCRIPT_LANGUAGES, type ScriptLanguage } from './script.ts'

/** The language in which the local tutor talks: English where it has no script in the learner's. */
export function scriptLanguage(name: string): ScriptLanguage {
  const code = languageCode(name)
  return SCRIPT_LANGUAGES.find((language) => language === code) ?? 'en'
}

/** Phrases one after the other. */
export function join(...phrases: Phrase[]): Phrase {
  const entries = SCRIPT_LANGUAGES.map((language) => [language, phrases.map((phrase) => phrase[language]).join(' ')])
  return Object.fromEntries(entries)
}
