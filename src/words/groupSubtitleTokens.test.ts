/*
 * Each row names a rule and gives the tokens and the expected groups. Joined together, the groups
 * contain the text of the tokens, except for a space at the beginning and repeated spaces.
 */
import { groupSubtitleTokens } from './groupSubtitleTokens'

it.each([
  ['keeps the space after a word', ['Hola', ' ', 'amigo', '!'], ['Hola ', 'amigo!']],
  ['keeps the space before a closing punctuation mark', ['Bonjour', ' ', '!'], ['Bonjour !']],
  ['joins an opening punctuation mark with the next word', ['¿', 'Qué', '?'], ['¿Qué?']],
  ['joins the words around an apostrophe', ['l', "'", 'amour'], ["l'amour"]],
  ['separates characters of languages without spaces', ['你', '好', '。'], ['你', '好。']],
  ['removes a space at the beginning', [' ', 'a'], ['a']],
  ['reduces several spaces to one', ['a', ' ', ' ', 'b'], ['a ', 'b']],
  ['keeps a space at the end', ['Hi', ' '], ['Hi ']],
  ['returns nothing for no words', [], []],
])('%s', (_, tokens, groups) => {
  expect(groupSubtitleTokens(tokens)).toEqual(groups)
})
