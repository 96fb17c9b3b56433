globalThis.IS_REACT_ACT_ENVIRONMENT = true
for (const [name, value] of Object.entries(network)) Object.defineProperty(globalThis, name, { value })
globalThis.location = new URL(process.env.SANDBOX_ADDRESS)
process.env.EXPO_PUBLIC_SERVER = process.env.SANDBOX_ADDRESS

// The mocks below replace native modules. They do only what rendering a screen requires.
jest.mock('react-native-worklets', () => require('react-native-worklets/lib/module/mock'))
jest.mock('react-native-reanimated/src/initializers', () => ({ initializeReanimatedModule() {} }))
jest.mock('react-native-reanimated', () => {
  const mock = require('react-native-reanimated/mock')
  const makeMutable = (initial) => mock.useSharedValue(typeof initial === 'function' ? initial() : initial)
  return { ...mock, makeMutable, useSharedValue: makeMutable }
})
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@livekit/react-native', () => ({ AudioSession: {} }))
jest.mock('expo-audio', () => {
  const getRecordingPermissionsAsync = async () => ({ status: 'granted', granted: true, canAskAgain: true })
  return { getRecordingPermissionsAsync, setAudioModeAsync: async () => {}, setIsAudioActiveAsync: async () => {} }
})
// Animation files never finish loading. Screens must render without them.
jest.mock('@rive-app/react-native', () => ({ RiveFileFactory: { fromSource: () => new Promise(() => {}) } }))
// Replaces the router. Navigation does nothing.
jest.mock('expo-router', () => {
  const router = {
    canGoBack: () => false,
    ...Object.fromEntries(['back', 'dismissTo', 'navigate', 'push', 'replace'].map((name) => [name, () => {}])),
  }
  const { useEffect } = require('react')
  const EmptyComponent = () => null
  const Stack = Object.assign(EmptyComponent, { Screen: EmptyComponent, Protected: EmptyComponent })
  return {
    Link: EmptyComponent,
    Redirect: EmptyComponent,
    Slot: EmptyComponent,
    Stack,
    // Runs `effect` only once. It is a new function in each render, because the React Compiler is off in these tests.
    useFocusEffect: (effect) => useEffect(effect, []),
    useIsFocused: () => true,
    useLocalSearchParams: () => ({}),
    useNavigation: () => ({ addListener: () => () => {}, isFocused: () => true, setOptions() {} }),
    useNavigationContainerRef: () => ({ current: null }),
    usePathname: () => '/new/home',
    useRouter: () => router,
  }
})
