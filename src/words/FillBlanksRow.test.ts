/*
 * Compares the output of splitting and highlighting with plain arrays. In the first table, the
 * cases with tokens leave the text empty, because splitWords reads the sentence only when tokens
 * is undefined.
 */
import { highlightItems, rowItems } from './FillBlanksRow'
import { splitWords } from './fill-blanks/splitWords'

it.each([
  ['at its spaces, if there are no tokens', ' Un  café, por', undefined, ['Un', 'café,', 'por']],
  [
    'with punctuation beside its word',
    '',
    ['¿', 'Un', ' ', 'café', '?', ' ', '¡', 'Sí', '!'],
    ['¿Un', 'café?', '¡Sí!'],
  ],
  ['with separate punctuation at the start', '', [',', ' ', 'por', ' '], [',', 'por']],
  ['in a language without spaces', '', ['我', '喝', '茶', '。'], ['我', '喝', '茶。']],
])('splits a text into words: %s', (_, text, tokens, words) => {
  expect(splitWords(text, tokens)).toEqual(words)
})

it('highlights every occurrence, but no punctuation after a blank', () => {
  // The blank stands between "café" and the comma, so the comma is expected as an item of its own,
  // not as part of "té".
  const items = rowItems(['Café, café', { id: 'a', answer: 'con leche' }, ', té'])
  const marked = highlightItems(items, ['CAFÉ']).map(({ word, highlighted }) => [word, highlighted])
  expect(marked).toEqual([
    ['Café,', true],
    ['café', true],
    ['', false],
    [',', false],
    ['té', false],
  ])
})
