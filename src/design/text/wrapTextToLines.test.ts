/*
 * Checks line breaking with a measure that counts characters, so the widths below are numbers of
 * characters.
 */
import { wrapTextToLines } from './wrapTextToLines'

const letters = (text: string) => text.length

// "Find your" has exactly 9 characters: a line may fill the whole width.
it.each([
  ['Find your  way home', 9, ['Find your', 'way home']],
  ['Verabschiedung am Bahnhof', 8, ['Verabschiedung', 'am', 'Bahnhof']],
  ['  ', 8, []],
])('breaks "%s" at %i letters', (text, width, lines) => {
  expect(wrapTextToLines(text, letters, width)).toEqual(lines)
})
