import type { Phrase } from '../script.ts'

/** A word with which an answer can begin. */
export const OPENER: Phrase = {
  en: 'Well',
  es: 'Bueno',
  fr: 'Eh bien',
  de: 'Also',
  it: 'Allora',
  pt: 'Bem',
  ko: '음',
}

/** Returns the sentence with the opener in front of it. */
export const withOpener = (opener: string, said: string) => `${opener}, ${said.charAt(0).toLowerCase()}${said.slice(1)}`
