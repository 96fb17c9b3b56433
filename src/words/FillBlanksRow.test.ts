import { highlightItems, rowItems } from './FillBlanksRow'
import { splitWords } from './fill-blanks/splitWords'

it.each([
  ['without tokens at its spaces', ' Un  café, por', undefined, ['Un', 'café,', 'por']],
  ['marks stay with their word', '', ['¿', 'Un', ' ', 'café', '?', ' ', '¡', 'Sí', '!'], ['¿Un', 'café?', '¡Sí!']],
  ['a leading mark stands alone', '', [',', ' ', 'por', ' '], [',', 'por']],
  ['without spaces', '', ['我', '喝', '茶', '。'], ['我', '喝', '茶。']],
])('splits a text %s', (_, text, tokens, words) => {
  expect(splitWords(text, tokens)).toEqual(words)
})

it('marks every occurrence, and nothing across a blank', () => {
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
