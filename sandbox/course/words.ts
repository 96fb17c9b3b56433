import { findScene } from '../room/scripts/scenes.ts'
import type { Scene } from '../room/scripts/script.ts'
import { essentials, readTable } from './essentials.ts'
import { french } from './french.ts'
import { translateCourseTo, translateCourseToEnglish } from './inSpanish.ts'
import { korean } from './korean.ts'
import { romanize } from './romanize.ts'
import { spanish } from './spanish.ts'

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

/** Words by language and objective, translated into English. Other languages have only the essentials. */
const courses: Record<string, Record<string, string>> = { Spanish: spanish, French: french, Korean: korean }

/** Returns all words of the course, with the essentials at the end. */
export function courseWords(language: string, nativeLanguage: string): Word[] {
  const written = nativeLanguage === 'English' ? Object.entries(courses[language] ?? {}) : []
  const fromObjectives = written.flatMap(([title, table]) =>
    readTable(table).map(([text = '', translation = '', example, exampleTranslation]) =>
      describeWord(language, text, translation, title, example, exampleTranslation),
    ),
  )
  const basics = essentials(language, nativeLanguage).map(({ text, translation, objective }) =>
    describeWord(language, text, translation, translateCourseTo(nativeLanguage, objective)),
  )
  const known = new Set(fromObjectives.map((word) => word.text.toLowerCase()))
  return [...fromObjectives, ...basics.filter((word) => !known.has(word.text.toLowerCase()))]
}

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

function describeWord(
  language: string,
  text: string,
  translation: string | null,
  tag: string,
  example: string | null = null,
  exampleTranslation: string | null = null,
): Word {
  return {
    text,
    type: wordType(text),
    translation,
    romanization: romanize(text, language),
    tags: [tag],
    usage_context: example,
    usage_context_translation: exampleTranslation,
  }
}

/** A noun with an article counts as a word, not as a phrase. */
export function wordType(text: string) {
  if (/[?!.;？。]$/.test(text)) return 'sentence'
  return /^(\p{L}{1,3} |\p{L}')?[\p{L}\p{M}-]+$/u.test(text) ? 'word' : 'phrase'
}

/** Returns the text without its article, to find "el agua" when the learner types "agua". */
export const withoutArticle = (text: string) => text.replace(/^((el|la|los|las|le|les|il|der|die|das|to) |l['’])/i, '')
