/*
 * Runs a table of token lists through the grouping function and compares the groups exactly,
 * spaces included. A row holds its title, the input tokens and the expected groups, so a new case
 * needs just one more row.
 */
import { groupSubtitleTokens } from './groupSubtitleTokens'

it.each([
  ['words keep their space', ['Hola', ' ', 'amigo', '!'], ['Hola ', 'amigo!']],
  ['a space before closing punctuation stays inside', ['Bonjour', ' ', '!'], ['Bonjour !']],
  ['opening punctuation takes the next word', ['¿', 'Qué', '?'], ['¿Qué?']],
  ['an apostrophe joins both sides', ['l', "'", 'amour'], ["l'amour"]],
  ['characters without spaces stand alone', ['你', '好', '。'], ['你', '好。']],
  ['leading space is dropped', [' ', 'a'], ['a']],
  ['a run of spaces counts once', ['a', ' ', ' ', 'b'], ['a ', 'b']],
  ['a pending space closes the group', ['Hi', ' '], ['Hi ']],
  ['nothing gives nothing', [], []],
])('%s', (_, tokens, groups) => {
  expect(groupSubtitleTokens(tokens)).toEqual(groups)
})
