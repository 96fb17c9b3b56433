import { highlightOnce } from './SegmentedText'
import { tokenizeWords } from './tokenizeWords'

it('takes letters of any script for words, and nothing else', () => {
  const tokens = tokenizeWords([
    ["l'amour", ' ', '3', '—'],
    ['猫', '。', '𐐷', '🙂', 'x2'],
  ])
  expect(tokens.filter(({ isWord }) => isWord).map(({ text }) => text)).toEqual(["l'amour", '猫', '𐐷', 'x2'])
  expect(tokens.map(({ sentenceIndex }) => sentenceIndex)).toEqual([0, 0, 0, 0, 1, 1, 1, 1, 1])
})

it('lets no French mark begin a line', () => {
  const tokens = tokenizeWords([['Et', ' ', 'toi', ' ', '?']])
  expect(tokens.map(({ text }) => text)).toEqual(['Et', ' ', 'toi', '\u00a0', '?'])
})

it('marks a word as often as it was said, with the marks behind it', () => {
  const tokens = ['Sí', ',', ' ', 'sí', '!', ' ', '3', 'no'].map((text) => ({ text }))
  expect(highlightOnce(tokens, ['SÍ'])).toEqual([true, true, true, false, false, false, false, false])
})
