import { findScene } from '../room/scripts/scenes.ts'
import type { Scene } from '../room/scripts/script.ts'
import { ESSENTIALS, LANGUAGES } from './essentials.ts'
import { textKey } from './glossary/translateWord.ts'
import { translateCourseTo, translateCourseToEnglish } from './inSpanish.ts'
import { oncePerLanguage } from './oncePerLanguage.ts'
import { readTable } from './readTable.ts'
import { romanize } from './romanize.ts'
import { scriptedSentences } from './sentences.ts'

/** A vocabulary entry as the app saves it. */
export type Word = {
  text: string
  type: 'word' | 'phrase' | 'sentence'
  /** Null if the learner studies their native language. */
  translation: string | null
  romanization: string | null
  /** Titles of objectives, in the learner's native language. */
  tags: string[]
  usage_context: string | null
  usage_context_translation: string | null
}

/** Returns all words of the course. Their examples are from the dialogues. */
export const courseWords = oncePerLanguage((language, nativeLanguage) => {
  return Object.entries(ESSENTIALS).flatMap(([objective, table]) =>
    readTable(LANGUAGES, table).map((row): Word => {
      const text = row[language] ?? ''
      const translation = (language !== nativeLanguage && row[nativeLanguage]) || null
      const example = scriptedSentences(language, nativeLanguage).find(
        (sentence) => contains(sentence.text, text) && contains(sentence.translation, translation ?? text),
      )
      return {
        text,
        type: wordType(text),
        translation,
        romanization: romanize(text, language),
        tags: [translateCourseTo(nativeLanguage, objective)],
        usage_context: example?.text ?? null,
        usage_context_translation: (translation && example?.translation) ?? null,
      }
    }),
  )
})

/** Returns true if the sentence contains the word, with any ending: "el vecino" is in "para eso están los vecinos". */
const contains = (sentence: string, word: string) =>
  ` ${textKey(sentence)}`.includes(` ${textKey(withoutArticle(word))}`)

/** Returns five words for an objective. */
export function objectiveWords(language: string, nativeLanguage: string, title = '') {
  const words = courseWords(language, nativeLanguage)
  const own = words.filter((word) => word.tags.includes(translateCourseTo(nativeLanguage, title)))
  return (own.length > 0 ? own : words).slice(0, 5)
}

/** Returns all words, those that fit the given scenes first. */
export function wordsAbout(language: string, nativeLanguage: string, scenes: Scene[]) {
  const words = courseWords(language, nativeLanguage)
  const own = scenes.flatMap((scene) =>
    words.filter((word) => findScene(...translateCourseToEnglish(word.tags)) === scene),
  )
  return [...new Set([...own, ...words])]
}

/** A noun with an article counts as a word, not as a phrase. */
export function wordType(text: string) {
  if (/[?!.;？。]$/.test(text)) return 'sentence'
  return /^(\p{L}{1,3} |\p{L}')?[\p{L}\p{M}-]+$/u.test(text) ? 'word' : 'phrase'
}

/** Returns the text without its article, to find "el agua" when the learner types "agua". */
export const withoutArticle = (text: string) =>
  text.replace(/^((el|la|los|las|le|les|il|der|die|das|o|a|to) |l['’])/i, '')
