import { arrangeWords, directionMark } from './wordOrder'

const LEFT_TO_RIGHT = '\u200e'
const RIGHT_TO_LEFT = '\u200f'

it.each([
  ['row', ['Say', ' ', 'hello.'], ['Say', ' ', 'hello.']],
  ['row', ['พูด', 'ว่า', 'Brimo'], ['พูด', 'ว่า', 'Brimo']],
  // Each word has a view of its own. A Latin name and a number end at their left, too.
  [
    'row-reverse',
    ['قل ', 'Brimo ', 'ثم ', '3 ', 'أسماء.'],
    ['قل ', `${RIGHT_TO_LEFT}Brimo `, 'ثم ', `${RIGHT_TO_LEFT}3 `, 'أسماء.'],
  ],
  ['row-reverse', ['أنا ', 'Alexander.'], ['أنا ', `${RIGHT_TO_LEFT}Alexander.`]],
  // The parts of a time would change places in views of their own.
  ['row-reverse', ['الساعة ', '8:', '30.'], ['الساعة ', `${RIGHT_TO_LEFT}8:30.`]],
  // The Arabic words share a view, which orders them.
  [
    'row',
    ['Say', ': ', 'كم', ' ', 'ثمنها', '؟ ', 'Then', ' ', 'wait.'],
    ['Say', ': ', `${LEFT_TO_RIGHT}كم ثمنها؟ `, 'Then', ' ', 'wait.'],
  ],
])('arranges words in a %s: %j', (flexDirection, words, texts) => {
  const arranged = arrangeWords(words.map((text) => ({ text })))
  expect(arranged.flexDirection).toBe(flexDirection)
  // A normal space at the end of a view would have no width.
  expect(arranged.phrases.map(({ text }) => text)).toEqual(texts.map((text) => text.replace(/ $/, '\u00a0')))
})

it.each([
  ['شكرا means “thank you”.', LEFT_TO_RIGHT],
  ['Say شكرا.', ''],
  ['شكرا يا آنا.', ''],
  ['اسمي Anna Bennett.', ''], // a name does not make the sentence English
])('marks a text whose first word runs against the others: %s', (text, mark) => expect(directionMark(text)).toBe(mark))
