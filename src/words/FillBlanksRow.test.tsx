/*
 * Covers the row from the splitting of its text to the callback for a tapped word. The first test
 * calls splitWords directly. The other two render the row and read the result from the DOM, once
 * as text and once through link presses.
 */
import { fireEvent, render } from '@testing-library/react'
import { FillBlanksRow } from './FillBlanksRow'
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
  ['in a language without spaces', '', ['我', '喝', '茶', '。', ' ', '“', '好', '”'], ['我', '+喝', '+茶。', '“好”']],
])('splits a text into words, and marks those without a space before them: %s', (_, text, tokens, words) => {
  // Writes isJoined as a leading plus, so that one array compares texts and flags. In the Chinese
  // case "喝" directly follows "我" and gets a plus, while the space before "“" resets the flag for
  // "“好”".
  expect(splitWords(text, tokens).map((word) => (word.isJoined ? '+' : '') + word.text)).toEqual(words)
})

it.each([
  ['Say ', 'شكرا', '.'],
  ['هل تعرف ', 'Wi-Fi', '؟'],
])('shows punctuation after a blank in the other direction: %s%s%s', (start, answer, end) => {
  const segments = [start, { id: 'a', answer }, end]
  const { container } = render(<FillBlanksRow variant="headingL" segments={segments} revealed={{}} />)
  // Inside the brackets a full stop matches only itself. The ".*" allows for a direction mark
  // between the answer and the punctuation.
  expect(container.textContent).toMatch(new RegExp(`${answer}.*[${end}]$`))
})

it.each([
  ['شربت ', 'القهوة', ' مع صديقي.', 'صديقي', 'شربت القهوة مع صديقي.'],
  ['هل تعرف ', 'كلمة سر', ' Wi-Fi؟', 'Wi-Fi', 'هل تعرف كلمة سر Wi-Fi؟'],
  ['ฉันดื่ม', 'กาแฟ', 'กับเพื่อน', 'กับเพื่อน', 'ฉันดื่มกาแฟกับเพื่อน'],
])('explains words with the original sentence: %s%s%s', (start, answer, end, lastWord, sentence) => {
  const explain = jest.fn()
  const segments = [start, { id: 'a', answer }, end]
  // No language is passed, so the row splits at spaces and the Thai ending stays one word.
  const { getByRole, getAllByRole } = render(
    <FillBlanksRow variant="headingL" segments={segments} revealed={{ a: answer }} onWordPress={explain} />,
  )
  fireEvent.click(getByRole('link', { name: answer }))
  expect(explain).toHaveBeenLastCalledWith(answer, sentence)
  // Without punctuation, and without the mark that sets the direction of a Latin word.
  fireEvent.click(getAllByRole('link').at(-1)!)
  expect(explain).toHaveBeenLastCalledWith(lastWord, sentence)
})
