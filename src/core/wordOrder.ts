import type { ReactNode } from 'react'

// React Native orders the words of a text by their script, but not views that contain a word each. And it takes the
// direction of a whole text from its first letter.

const LETTERS = /\p{L}/gu
/** The letters of Arabic, Persian and Hebrew. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/

type Direction = 'row' | 'row-reverse'

/** Characters without a width, which set the direction of a text that begins with them. */
const DIRECTION_MARKS = { row: '\u200e', 'row-reverse': '\u200f' }

const directionOf = (letter: string): Direction => (RIGHT_TO_LEFT.test(letter) ? 'row-reverse' : 'row')

/**
 * Returns the `flexDirection` for a row with a view for each word of `text`. A text runs from right to left if its first
 * letter and most others do.
 */
export function wordDirection(text: string): Direction {
  if (!RIGHT_TO_LEFT.test(text)) return 'row'
  const directions = text.match(LETTERS)?.map(directionOf) ?? []
  const reversedCount = directions.filter((direction) => direction === 'row-reverse').length
  return directions[0] === 'row-reverse' && reversedCount > directions.length / 2 ? 'row-reverse' : 'row'
}

/**
 * Returns a mark to put before `text` if its first letter would give it the wrong direction. An English explanation may
 * begin with an Arabic word.
 */
export function directionMark(text: string, direction = wordDirection(text)) {
  const [firstLetter = ''] = text.match(/\p{L}/u) ?? []
  return directionOf(firstLetter) === direction ? '' : DIRECTION_MARKS[direction]
}

/** Adds the mark to the children of a `Text`, if they are a string. */
export function withDirectionMark(children: ReactNode) {
  return typeof children === 'string' ? directionMark(children) + children : children
}

type Phrase<Word> = { text: string; words: Word[] }

/**
 * Returns the direction of the row, and a phrase for each view. Most phrases are a single word. Words that run against
 * the row share a phrase, such as Arabic words in an English sentence.
 */
export function arrangeWords<Word extends { text: string }>(words: Word[]) {
  const flexDirection = wordDirection(words.map(({ text }) => text).join(''))
  const phrases: Phrase<Word>[] = []
  let opposite: Phrase<Word> | undefined
  for (const word of words) {
    const [firstLetter] = word.text.match(/\p{L}/u) ?? []
    // Numbers, spaces and punctuation marks continue the phrase before them.
    const isOpposite = firstLetter ? directionOf(firstLetter) !== flexDirection : opposite !== undefined
    if (isOpposite && opposite) {
      opposite.text += word.text
      opposite.words.push(word)
      continue
    }
    const phrase = { text: directionMark(word.text, flexDirection) + word.text, words: [word] }
    phrases.push(phrase)
    opposite = isOpposite ? phrase : undefined
  }
  // A normal space at the end of a view has no width.
  for (const phrase of phrases) phrase.text = phrase.text.replace(/ $/, '\u00a0')
  return { flexDirection, phrases } as const
}
