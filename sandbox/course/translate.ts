import { scriptedLines } from '../room/scripts/allLines.ts'
import { languageCode } from '../seeds/languages.ts'
import { textKey, translateWord } from './glossary/translateWord.ts'
import { courseWords } from './words.ts'

const phrasebooks = new Map<string, Map<string, string>>()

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

/** Splits a text into sentences, and each sentence into words. Joining all parts gives the text again. */
export function segment(text: string, language: string) {
  return splitSentences(text, language).map((sentence) => splitWords(sentence, language))
}

function readPhrasebook(language: string, nativeLanguage: string) {
  const name = `${language} ${nativeLanguage}`
  const ready = phrasebooks.get(name)
  if (ready) return ready
  const phrasebook = new Map<string, string>()
  const add = (text: string | null, translation: string | null) => {
    if (text && translation) phrasebook.set(textKey(text), translation)
  }
  for (const word of courseWords(language, nativeLanguage)) {
    add(word.text, word.translation)
    add(word.usage_context, word.usage_context_translation)
  }
  for (const { text, translation } of scriptedLines(language, nativeLanguage)) {
    add(text, translation)
    // The app also asks for single sentences of a line.
    const translatedSentences = splitSentences(translation, nativeLanguage)
    for (const [index, sentence] of splitSentences(text, language).entries()) {
      add(sentence, translatedSentences[index]?.trim() ?? null)
    }
  }
  phrasebooks.set(name, phrasebook)
  return phrasebook
}

const splitSentences = (text: string, language: string) => split(text, language, 'sentence')
const splitWords = (text: string, language: string) => split(text, language, 'word')

function split(text: string, language: string, granularity: 'sentence' | 'word') {
  const segmenter = new Intl.Segmenter(languageCode(language), { granularity })
  return Array.from(segmenter.segment(text), (part) => part.segment)
}
