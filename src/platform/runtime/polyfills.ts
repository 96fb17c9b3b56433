import { getRandomValues } from 'expo-crypto'

// Features that every browser has, but not the JavaScript engine on phones.

const engine = globalThis as { crypto?: object }
engine.crypto ??= { getRandomValues }

// `fetch` needs `TextDecoder` to read a response. If the engine lacks it, LiveKit's library defines it.
if (!('TextDecoder' in globalThis)) require('@livekit/react-native')

// Plural rules take about 20 ms to load, and the first screen does not need them. So load them at the first use.
if (!('PluralRules' in Intl)) {
  Object.defineProperty(Intl, 'PluralRules', {
    configurable: true,
    get() {
      Reflect.deleteProperty(Intl, 'PluralRules') // the polyfill would call this getter to see whether it is needed
      require('./pluralRules')
      return Intl.PluralRules
    },
  })
}
