/*
 * Checks truncation and line breaking with a measure that counts characters, so results don't
 * depend on a font.
 */
import { truncateToWidth, wrapTextToLines } from './fit'

const letters = (text: string) => text.length

// The ellipsis counts towards the width. Width 0 leaves the text unchanged.
it.each([
  ['At the café', 11, 'At the café'],
  ['At the café', 10, 'At the ca…'],
  ['At the café', 8, 'At the…'],
  ['At the café', 0.5, ''],
  ['At the café', 0, 'At the café'],
])('fits "%s" into %f letters', (text, width, fitted) => {
  expect(truncateToWidth(text, letters, width)).toBe(fitted)
})

// A word longer than the limit gets its own line.
it.each([
  ['Find your  way home', 9, ['Find your', 'way home']],
  ['Verabschiedung am Bahnhof', 8, ['Verabschiedung', 'am', 'Bahnhof']],
  ['  ', 8, []],
])('breaks "%s" at %i letters', (text, width, lines) => {
  expect(wrapTextToLines(text, letters, width)).toEqual(lines)
})
