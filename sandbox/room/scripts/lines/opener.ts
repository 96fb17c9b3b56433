import type { Phrase } from '../script.ts'

/** A word with which an answer can begin. */
export const OPENER: Phrase = {
  en: 'Well',
  es: 'Pues',
  fr: 'Eh bien',
  de: 'Also',
  it: 'Beh',
  pt: 'Bem',
  ko: '음',
}

/** Returns the sentence with the opener in front of it. */
export const withOpener = (opener: string, said: string) => `${opener}… ${said}`
