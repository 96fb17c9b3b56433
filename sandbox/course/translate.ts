import { textKey, translateWord } from './glossary/translateWord.ts'
import { oncePerLanguage } from './oncePerLanguage.ts'
import { scriptedSentences, splitSentences } from './sentences.ts'
import { courseWords } from './words.ts'

/** Returns the translations of all words and sentences of the course. */
const readPhrasebook = oncePerLanguage((language, nativeLanguage) => {
  const entries = [...courseWords(language, nativeLanguage), ...scriptedSentences(language, nativeLanguage)]
  return new Map(entries.flatMap(({ text, translation }) => (translation ? [[textKey(text), translation]] : [])))
})

/** Translates texts, sentences and words that the course contains. Returns null for any other text. */
export function translate(text: string, language: string, nativeLanguage: string) {
  if (language === nativeLanguage) return null
  const phrasebook = readPhrasebook(language, nativeLanguage)
  const whole = phrasebook.get(textKey(text))
  if (whole) return whole
  const sentences = splitSentences(text, language).map((sentence) => phrasebook.get(textKey(sentence)))
  if (sentences.every((sentence) => sentence !== undefined)) return sentences.join(' ')
  return translateWord(text, text, language, nativeLanguage)
}

/** Returns true if `text` is a translation of a course text into the learner's native language. */
export const isTranslation = (text: string, language: string, nativeLanguage: string) =>
  new Set(readPhrasebook(language, nativeLanguage).values()).has(text)
