import type { ReactNode } from 'react'

// Phones and browsers order the words in a text by their script, but not views that contain one word each. They take
// the direction of a whole text from its first letter.

const WORDS = /\p{L}[\p{L}\p{M}]*/gu
const CAPITAL = /^\p{Lu}/u
/** The letters of Arabic, Persian and Hebrew. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/

type Direction = 'row' | 'row-reverse'

/** Characters without a width, which set the direction of a text that begins with them. */
const DIRECTION_MARKS = { row: '\u200e', 'row-reverse': '\u200f' }

const firstLetter = (text: string) => text.match(/\p{L}/u)?.[0] ?? ''

const directionOf = (letter: string): Direction => (RIGHT_TO_LEFT.test(letter) ? 'row-reverse' : 'row')

/**
 * Returns the `flexDirection` for a row with a view for each word of `text`. A text runs from right to left if its first
 * word and most of the others do. Capitalized words are not counted: a name does not make an Arabic sentence English.
 */
export function wordDirection(text: string): Direction {
  if (!RIGHT_TO_LEFT.test(text)) return 'row'
  const words = text.match(WORDS)?.filter((word) => !CAPITAL.test(word)) ?? []
  const reversedCount = words.filter((word) => RIGHT_TO_LEFT.test(word)).length
  return directionOf(firstLetter(text)) === 'row-reverse' && reversedCount > words.length / 2 ? 'row-reverse' : 'row'
}

/**
 * Returns a mark to put before `text` if its first letter would give it the wrong direction. An English explanation may
 * begin with an Arabic word.
 */
export function directionMark(text: string, direction = wordDirection(text)) {
  return directionOf(firstLetter(text)) === direction ? '' : DIRECTION_MARKS[direction]
}

/** Adds the mark to the children of a `Text`, if they are a string. */
export function withDirectionMark(children: ReactNode) {
  return typeof children === 'string' ? directionMark(children) + children : children
}

/** `text`: what to show in a view. `words`: the words in it. */
export type Phrase<Word> = { text: string; words: Word[] }

/**
 * Returns the direction of the row, and a phrase for each view. `words` must include the spaces of the text. Most
 * phrases are a single word. These words share a view, because phones and browsers order them correctly only in a text:
 * - words that run against the row, such as Arabic words in an English sentence
 * - in a row from right to left, words without a space between them, such as the parts of "8:30"
 */
export function arrangeWords<Word extends { text: string }>(words: Word[]) {
  const flexDirection = wordDirection(words.map(({ text }) => text).join(''))
  const phrases: Phrase<Word>[] = []
  let isLastOpposite = false
  for (const word of words) {
    const last = phrases.at(-1)
    const letter = firstLetter(word.text)
    // Numbers, spaces and punctuation marks continue the phrase before them.
    const isOpposite: boolean = letter ? directionOf(letter) !== flexDirection : isLastOpposite
    const isJoined = flexDirection === 'row-reverse' && !/\s$/.test(last?.text ?? '') && !/^\s/.test(word.text)
    if (last && (isJoined || (isOpposite && isLastOpposite))) {
      last.text += word.text
      last.words.push(word)
    } else {
      phrases.push({ text: directionMark(word.text, flexDirection) + word.text, words: [word] })
      isLastOpposite = isOpposite
    }
  }
  // A normal space at the end of a view has no width.
  for (const phrase of phrases) phrase.text = phrase.text.replace(/ $/, '\u00a0')
  return { flexDirection, phrases } as const
}
