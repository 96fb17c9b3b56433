import { fittingVariant } from './fittingVariant'

it.each([
  ['Order a coffee', 'headingXl'],
  ['Ask for directions to the station and thank the driver', 'headingL'],
  ['Geschwindigkeitsbegrenzung', 'headingM'], // the word would be broken in larger variants
])('draws "%s" in %s', (text, variant) => {
  expect(fittingVariant(text, { width: 300, height: 100 }, ['headingXl', 'headingL', 'headingM'], 1)).toBe(variant)
})
