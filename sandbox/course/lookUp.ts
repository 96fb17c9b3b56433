/*
 * Matches typed text against the course vocabulary and, if nothing fits, builds an entry without
 * tags or example.
 */
import { textKey } from './glossary/translateWord.ts'
import { romanize } from './romanize.ts'
import { translate } from './translate.ts'
import { courseWords, type Word, withoutArticle, wordType } from './words.ts'

/** Finds the word that the learner typed, in either language. The translation of an unknown word is null. */
export function lookUp(written: string, language: string, nativeLanguage: string): Word {
  const text = written.trim()
  // Drops articles on both sides, so "vecino" finds "el vecino".
  const form = (word: string) => textKey(withoutArticle(word))
  const same = (other: string) => form(other) === form(text)
  const words = courseWords(language, nativeLanguage)
  // Translations are searched only after every course text has failed; they are null when both
  // languages are equal.
  const known =
    words.find((word) => same(word.text)) ?? words.find(({ translation }) => translation && same(translation))
  // A known word is the cached object itself, so changing it would affect later lookups.
  return (
    known ?? {
      text,
      type: wordType(text),
      translation: translate(text, language, nativeLanguage),
      romanization: romanize(text, language),
      tags: [],
      usage_context: null,
      usage_context_translation: null,
    }
  )
}
