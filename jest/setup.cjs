// jsdom lacks `matchMedia`. Reanimated calls it on import, to check for reduced motion.
globalThis.matchMedia ??= () => ({
  matches: false,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})

// jsdom also lacks the text encoders, which LiveKit needs.
const { TextDecoder, TextEncoder } = require('node:util')
globalThis.TextEncoder ??= TextEncoder
globalThis.TextDecoder ??= TextDecoder

// `waitFor` gives up after 1 s by default, which is too short on a busy machine.
require('@testing-library/dom').configure({ asyncUtilTimeout: 20_000 })

// Without Metro, assets have no URLs. Tests do not load any, so use an empty one.
jest.mock('expo-asset', () => ({ Asset: { fromModule: () => ({ uri: '' }) } }))
