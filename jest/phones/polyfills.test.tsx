// Checks that the polyfills leave existing plural rules alone and supply missing ones on first
// use. The order of the tests matters, because the second deletes the classes that the first one
// needs.
it('keeps the plural rules of the JavaScript engine', () => {
  const { PluralRules } = Intl
  // Loads the module in a registry of its own. Otherwise the `require` in the next test would
  // return the cached module without running it again.
  jest.isolateModules(() => require('@/platform/runtime/polyfills'))
  expect(Intl.PluralRules).toBe(PluralRules)
})

it('loads missing plural rules when they are first used', () => {
  Reflect.deleteProperty(Intl, 'PluralRules')
  Reflect.deleteProperty(Intl, 'Locale')
  require('@/platform/runtime/polyfills')
  expect(Intl).not.toHaveProperty('Locale') // is loaded together with the plural rules
  const ruleFor = (language: string, count: number) => new Intl.PluralRules(language).select(count)
  expect([ruleFor('en', 1), ruleFor('en', 2), ruleFor('pl', 3), ruleFor('ar', 2)]).toEqual([
    'one',
    'other',
    'few',
    'two',
  ])
})
