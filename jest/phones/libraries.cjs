// Replaces native libraries for all phone tests.
require('react-native-gesture-handler/jestSetup')
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/app-check', () => ({}))
jest.mock('@react-native-firebase/messaging', () => ({}))
jest.mock('@react-native-firebase/perf', () => ({}))
jest.mock('react-native-appsflyer', () => ({}))
jest.mock('@react-native-google-signin/google-signin', () => ({ statusCodes: {} }))
jest.mock('@react-native-community/datetimepicker', () => ({}))

// Replaces Skia, so that nothing is drawn. Components render null. Every other export can be called and constructed,
// and so can its properties and results.
jest.mock('@shopify/react-native-skia', () => {
  const createProxy = () =>
    new Proxy(() => {}, {
      get: (_, name) => (name === 'then' ? undefined : name === Symbol.toPrimitive ? () => 1 : createProxy()),
      apply: createProxy,
      construct: createProxy,
    })
  const EmptyComponent = () => null
  return new Proxy(
    { __esModule: true },
    {
      get: (module, name) =>
        module[name] ?? (/^[A-Z]/.test(String(name)) && name !== 'Skia' ? EmptyComponent : createProxy()),
    },
  )
})
