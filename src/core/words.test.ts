/*
 * Checks the forms by which words are compared, cached and highlighted, and the reading of bold
 * marks and number ranges.
 */
import { extractBoldSpans, formatRange, getVocabKey, normalizeForHighlight, normalizeText, segmentKey } from './words'

it.each([
  ['  Hello world. ', 'hello world'],
  ['你好。', '你好'],
  ['Hola ?', 'hola '], // punctuation is removed after trimming
  ['Cafe\u0301!', 'café'],
  ['¿Qué tal, amigo?', '¿qué tal, amigo'],
])('compares the saved word %j as %j', (text, key) => {
  expect(normalizeText(text, 'Spanish')).toBe(key)
  expect(getVocabKey(text, 'Spanish')).toBe(`${key}::Spanish`)
})

// Plain `toLowerCase` would turn "I" into "i", and "İ" into "i" with a combining dot, so both are
// replaced beforehand.
it.each([
  ['İYİ', 'iyi'],
  ['Işık', 'ışık'],
  ['SINIR', 'sınır'], // "sinir" is another word
])('knows the two letters I of Turkish: %s', (text, form) => {
  expect(normalizeText(text, 'Turkish')).toBe(form)
  expect(normalizeForHighlight(text, 'Turkish')).toBe(form)
})

// Only punctuation is dropped. "$" is a symbol in Unicode, so it stays.
it.each([
  ['“Hola”, ¿qué tal?', 'hola qué tal'],
  ['$5', '$5'],
  ['...', ''],
])('finds words to highlight: %j as %j', (text, form) => {
  expect(normalizeForHighlight(text)).toBe(form)
})

// Positions count in the cleaned text: "dd" follows the six characters of "a b c ", hence [6, 8].
// Marks need a partner and at least one character between them, else they stay in the text.
it.each([
  [
    'a **b** c **dd**',
    'a b c dd',
    [
      [2, 3],
      [6, 8],
    ],
  ],
  ['plain', 'plain', []],
  ['an **unclosed run', 'an **unclosed run', []],
  ['**** is empty', '**** is empty', []],
])('finds the bold parts of %j', (text, cleaned, spans) => {
  expect(extractBoldSpans(text)).toEqual({ cleaned, spans })
})

it('uses the plain text as the key of its segments', () => {
  expect(segmentKey('  **Buenos** días ')).toBe('Buenos días')
})

it.each([
  [0, 500, '<500'],
  [100, 500, '100 – 500'],
  [1000, Infinity, '1,000+'],
])('shows the range %d to %d', (min, max, text) => {
  // The comma in "1,000+" comes from the default locale of the machine.
  expect(formatRange(min, max)).toBe(text)
})
