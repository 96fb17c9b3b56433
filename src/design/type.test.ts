/*
 * Checks where tablets begin and which font sizes each kind of device gets. The first test passes
 * screen sizes directly, while the others load the module anew with a mocked screen.
 */
import { isTabletScreen } from './type'

// The shorter side decides: 1000 is long enough, but 599 is just below the limit of 600.
it.each([
  [1024, 768, true],
  [600, 960, true],
  [599, 1000, false],
  [430, 932, false],
])('a screen of %i × %i is a tablet: %s', (width, height, tablet) => {
  expect(isTabletScreen({ width, height })).toBe(tablet)
})

it('tablets use larger texts, except for the largest sizes', () => {
  const { typeScale } = loadOnScreen(820, 1180)
  expect(typeScale.headingXl).toMatchObject({ fontSize: 44, letterSpacing: -0.88 })
  // 44 × 1.3 × 1.1, compared loosely because of floating-point rounding.
  expect(typeScale.headingXl.lineHeight).toBeCloseTo(62.92)
  // The tablet table has no entry for 40, so the size stays as it is.
  expect(typeScale.displayL.fontSize).toBe(40)
})

it('phones use the sizes of the type scale unchanged', () => {
  const { typeScale } = loadOnScreen(402, 874)
  expect(typeScale.headingXl).toMatchObject({ fontSize: 32, letterSpacing: -0.64 })
})

/** Loads the module again, because it determines the font sizes only once. */
function loadOnScreen(width: number, height: number) {
  let loaded: typeof import('./type')
  jest.isolateModules(() => {
    // Must come before `require`, since the module reads the screen size while loading.
    jest.doMock('@/platform/screens/screenSize', () => ({ screenSize: () => ({ width, height }) }))
    loaded = require('./type')
  })
  return loaded!
}
