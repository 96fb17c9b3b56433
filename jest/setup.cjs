// jsdom has no media queries; reanimated asks for reduced motion when it is imported.
globalThis.matchMedia ??= () => ({
  matches: false,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})

// Nor has it the text encoders of browsers and phones; the voice room needs them.
const { TextDecoder, TextEncoder } = require('node:util')
globalThis.TextEncoder ??= TextEncoder
globalThis.TextDecoder ??= TextDecoder

// The same patience as the test runner's.
require('@testing-library/dom').configure({ asyncUtilTimeout: 20_000 })

// Tests load no assets; without a bundler nothing knows their addresses.
jest.mock('expo-asset', () => ({ Asset: { fromModule: () => ({ uri: '' }) } }))
