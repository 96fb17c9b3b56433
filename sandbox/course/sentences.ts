import { scriptedLines } from '../room/scripts/allLines.ts'
import { languageCode } from '../seeds/languages.ts'
import { oncePerLanguage } from './oncePerLanguage.ts'

/** Returns all sentences and whole lines of the dialogues, with their translations. */
export const scriptedSentences = oncePerLanguage((language, nativeLanguage) =>
  scriptedLines(language, nativeLanguage).flatMap(({ text, translation }) => {
    const translations = splitSentences(translation, nativeLanguage)
    const sentences = splitSentences(text, language).map((sentence, index) => ({
      text: sentence.trim(),
      translation: translations[index]?.trim() ?? '',
    }))
    return [...sentences, { text, translation }]
  }),
)

export const splitSentences = (text: string, language: string) => split(text, language, 'sentence')

/** Splits a text into sentences, and each sentence into words. Joining all parts gives the text again. */
export function segment(text: string, language: string) {
  return splitSentences(text, language).map((sentence) => split(sentence, language, 'word'))
}

function split(text: string, language: string, granularity: 'sentence' | 'word') {
  const segmenter = new Intl.Segmenter(languageCode(language), { granularity })
  return Array.from(segmenter.segment(text), (part) => part.segment)
}
