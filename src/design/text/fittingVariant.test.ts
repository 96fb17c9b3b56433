/*
 * Checks which of three heading sizes is chosen in a fixed room, for scripts with and without
 * spaces between words.
 */
import { fittingVariant } from './fittingVariant'

// The last text has 26 letters: at size 24 they are estimated at 26 × 0.55 × 24 = 343, wider than
// 300, but at size 20 at 286.
it.each([
  ['Order a coffee', 'headingXl'],
  ['Ask for directions to the station and thank the driver', 'headingL'],
  ['กาแฟราคาเท่าไหร่คะ วันนี้อยากดื่มที่ร้าน', 'headingXl'],
  ['我今天早上和朋友在车站旁边的咖啡馆喝了两杯加牛奶的咖啡。', 'headingL'],
  ['Geschwindigkeitsbegrenzung', 'headingM'], // the word would be broken in larger variants
])('draws "%s" in %s', (text, variant) => {
  expect(fittingVariant(text, { width: 300, height: 100 }, ['headingXl', 'headingL', 'headingM'], 1)).toBe(variant)
})
