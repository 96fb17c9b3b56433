import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { english } from '../../src/core/texts/english.ts'
import type { ScriptLanguage } from '../room/scripts/script.ts'
import { spanishTexts } from './spanishTexts.ts'

/** Texts of the app in each language that it supports. */
export const appTexts = { English: english, Spanish: spanishTexts }

/**
 * The languages that the sandbox offers, because the tutor has dialogues in them. `flag` is a country code. `romanized`
 * marks languages that are not written in Latin letters.
 */
const LANGUAGES: [name: string, code: ScriptLanguage, nativeName: string, flag: string, romanized?: 'romanized'][] = [
  ['Spanish', 'es', 'Español', 'es'],
  ['French', 'fr', 'Français', 'fr'],
  ['Korean', 'ko', '한국어', 'kr', 'romanized'],
  ['Italian', 'it', 'Italiano', 'it'],
  ['German', 'de', 'Deutsch', 'de'],
  ['Portuguese', 'pt', 'Português', 'pt'],
  ['English', 'en', 'English', 'gb'],
]

export const languages = LANGUAGES.map(([name, code, nativeName, flag, romanized], index) => ({
  id: index + 1,
  name,
  language_code: code,
  native_name: nativeName,
  is_learning_supported: true,
  is_native_supported: name in appTexts,
  supports_romanization: romanized !== undefined,
  supports_translation: true,
  display_order: index + 1,
  icon_svg: readFileSync(createRequire(import.meta.url).resolve(`circle-flags/flags/${flag}.svg`), 'utf8'),
}))

export const languageCode = (name: string) =>
  languages.find((language) => language.name === name)?.language_code ?? 'en'
