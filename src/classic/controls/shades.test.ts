/*
 * Checks both color functions, including inputs that come back unchanged.
 */
import { adjustColorBrightness, applyAlphaToColor } from './shades'

it.each([
  ['#1F4DFF', 0.15, 'rgba(31, 77, 255, 0.15)'],
  ['#fff', 1, 'rgba(255, 255, 255, 1)'],
  ['white', 0.5, 'white'],
])('%s at alpha %d is %s', (color, alpha, result) => {
  expect(applyAlphaToColor(color, alpha)).toBe(result)
})

// Darkening #1F4DFF by half turns 31, 77, 255 into 16, 39, 128 after rounding, which is #102780.
it.each([
  ['#FFD400', 0.85, '#fff9d9'],
  ['#04CC0E', 0.88, '#e1f9e2'],
  ['#1F4DFF', -0.5, '#102780'],
  ['', 0.5, ''],
])('%s adjusted by %d is %s', (color, amount, result) => {
  expect(adjustColorBrightness(color, amount)).toBe(result)
})
