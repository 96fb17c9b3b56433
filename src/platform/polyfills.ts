import { getRandomValues } from 'expo-crypto'

// What every browser has and the phones' JavaScript engine lacks.

const engine = globalThis as { crypto?: object }
engine.crypto ??= { getRandomValues }

// `fetch` needs `TextDecoder` to read a response. In an engine without it, the voice room's library defines it.
if (!('TextDecoder' in globalThis)) require('@livekit/react-native')

// Plural rules take about 20 ms to load, and the first screen does not need them: the first use loads them.
if (!('PluralRules' in Intl)) {
  Object.defineProperty(Intl, 'PluralRules', {
    configurable: true,
    get() {
      Reflect.deleteProperty(Intl, 'PluralRules') // The polyfill would call this getter to see whether it is needed.
      require('./pluralRules')
      return Intl.PluralRules
    },
  })
}
