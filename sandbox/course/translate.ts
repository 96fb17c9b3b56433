import { scriptedLines } from '../room/scripts/allLines.ts'
import { languageCode } from '../seeds/languages.ts'
import { frenchGlossary } from './glossary/french.ts'
import { koreanGlossary } from './glossary/korean.ts'
import { spanishGlossary } from './glossary/spanish.ts'
import { courseWords } from './words.ts'

const glossaries: Record<string, string> = {
  Spanish: spanishGlossary,
  French: frenchGlossary,
  Korean: koreanGlossary,
}
const phrasebooks = new Map<string, Map<string, string>>()

/**
 * Translates whole texts or sentences that the course contains. Other sentences are translated word by word, and
 * unknown words stay the same.
 */
export function translate(text: string, language: string, nativeLanguage: string) {
  const phrasebook = readPhrasebook(language, nativeLanguage)
  const whole = phrasebook.get(keyOf(text))
  if (whole) return whole
  const sentences = splitSentences(text, language)
  return sentences
    .map((sentence) => {
      const known = phrasebook.get(keyOf(sentence))
      if (known) return known + (/\s$/.test(sentence) ? ' ' : '')
      return splitWords(sentence, language)
        .map((word) => phrasebook.get(keyOf(word)) ?? word)
        .join('')
    })
    .join('')
}

/** Splits a text into sentences, and each sentence into words. Joining all parts gives the text again. */
export function segment(text: string, language: string) {
  return splitSentences(text, language).map((sentence) => splitWords(sentence, language))
}

function readPhrasebook(language: string, nativeLanguage: string) {
  const name = `${language} ${nativeLanguage}`
  const ready = phrasebooks.get(name)
  if (ready) return ready
  const phrasebook = new Map<string, string>()
  if (nativeLanguage === 'English') {
    for (const entry of (glossaries[language] ?? '').split(';')) {
      const [word = '', meaning = ''] = entry.split(':')
      phrasebook.set(keyOf(word), meaning.trim())
    }
  }
  for (const word of courseWords(language, nativeLanguage)) {
    phrasebook.set(keyOf(word.text), word.translation)
    if (word.usage_context) phrasebook.set(keyOf(word.usage_context), word.usage_context_translation ?? '')
  }
  if (nativeLanguage === 'English') {
    for (const { text, translation } of scriptedLines(language)) {
      phrasebook.set(keyOf(text), translation)
      // The app also asks for single sentences of a line.
      const translated = splitSentences(translation, nativeLanguage)
      const sentences = splitSentences(text, language)
      if (sentences.length !== translated.length) continue
      for (const [index, sentence] of sentences.entries()) phrasebook.set(keyOf(sentence), translated[index]!.trim())
    }
  }
  phrasebooks.set(name, phrasebook)
  return phrasebook
}

const keyOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, ' ')
    .trim()

const splitSentences = (text: string, language: string) => split(text, language, 'sentence')
const splitWords = (text: string, language: string) => split(text, language, 'word')

function split(text: string, language: string, granularity: 'sentence' | 'word') {
  const segmenter = new Intl.Segmenter(languageCode(language), { granularity })
  return Array.from(segmenter.segment(text), (part) => part.segment)
}
