import { oncePerLanguage } from '../oncePerLanguage.ts'
import { englishGlossary } from './english.ts'
import { frenchGlossary } from './french.ts'
import { germanGlossary } from './german.ts'
import { italianGlossary } from './italian.ts'
import { koreanGlossary } from './korean.ts'
import { portugueseGlossary } from './portuguese.ts'
import { spanishGlossary } from './spanish.ts'

/**
 * Entries such as "morgen: tomorrow | mañana", with an English and a Spanish translation. English words have only the
 * Spanish one, and Spanish words only the English one. In sentences that contain "guten Morgen", the entry
 * "morgen (guten morgen): …" applies instead.
 */
const glossaries: Record<string, string> = {
  English: englishGlossary,
  Spanish: spanishGlossary,
  French: frenchGlossary,
  German: germanGlossary,
  Italian: italianGlossary,
  Portuguese: portugueseGlossary,
  Korean: koreanGlossary,
}

type Meaning = {
  /** The meaning applies to sentences that contain this phrase. Empty: it applies to all others. */
  phrase: string
  translation: string
}

/** Translates a word as it is used in `sentence`. Returns null if the word is unknown. */
export function translateWord(word: string, sentence: string, language: string, nativeLanguage: string) {
  if (language === nativeLanguage) return null
  const searched = ` ${textKey(sentence)} `
  const meanings = readMeanings(language, nativeLanguage).get(textKey(word))
  return meanings?.find(({ phrase }) => searched.includes(phrase))?.translation ?? null
}

const readMeanings = oncePerLanguage((language, nativeLanguage) => {
  const meaningsByWord = new Map<string, Meaning[]>()
  for (const entry of (glossaries[language] ?? '').split(';')) {
    const [, word = '', phrases = '', english = '', spanish = english] =
      /^(.+?)(?: \((.+?)\))?: (.+?)(?: \| (.+))?$/.exec(entry.trim()) ?? []
    const translation = nativeLanguage === 'Spanish' ? spanish : english
    const meanings = phrases.split(', ').map((phrase) => ({ phrase: phrase && ` ${textKey(phrase)} `, translation }))
    meaningsByWord.set(textKey(word), [...(meaningsByWord.get(textKey(word)) ?? []), ...meanings])
  }
  // The longest phrase comes first, because it describes the sentence best.
  for (const meanings of meaningsByWord.values()) meanings.sort((one, other) => other.phrase.length - one.phrase.length)
  return meaningsByWord
})

/** Returns the text without capitals and punctuation, to compare it with others. */
export const textKey = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .trim()
