/*
 * Checks how tokens are classified and spaced, and how highlights are counted, without rendering
 * anything.
 */
import { highlightInOrder } from './SegmentedText'
import { tokenizeWords } from './tokenizeWords'

it('recognises words of any script, but not numbers, punctuation or emoji', () => {
  const tokens = tokenizeWords([
    ["l'amour", ' ', '3', '—'],
    ['猫', '。', '𐐷', '🙂', 'x2'],
  ])
  // "𐐷" takes up two UTF-16 code units, so a check of single units would miss it.
  expect(tokens.filter(({ isWord }) => isWord).map(({ text }) => text)).toEqual(["l'amour", '猫', '𐐷', 'x2'])
  expect(tokens.map(({ sentenceIndex }) => sentenceIndex)).toEqual([0, 0, 0, 0, 1, 1, 1, 1, 1])
})

it('keeps French punctuation on the same line as its word', () => {
  const tokens = tokenizeWords([['Et', ' ', 'toi', ' ', '?']])
  expect(tokens.map(({ text }) => text)).toEqual(['Et', ' ', 'toi', '\u00a0', '?'])
})

it('highlights a word as often as it was said, with the punctuation after it', () => {
  // "Sí" uses up the only entry, and the comma and space copy its result. The second "sí" finds a
  // count of 0, which "!" copies in turn.
  const tokens = ['Sí', ',', ' ', 'sí', '!', ' ', '3', 'no'].map((text) => ({ text }))
  expect(highlightInOrder(tokens, ['SÍ'])).toEqual([true, true, true, false, false, false, false, false])
})
