// jsdom has no media queries; reanimated asks for reduced motion when it is imported.
globalThis.matchMedia ??= () => ({
  matches: false,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})
