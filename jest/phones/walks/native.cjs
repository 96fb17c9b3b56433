// Replaces the native parts of the app and its libraries. Their JavaScript runs unchanged.
const { randomUUID } = require('node:crypto')
const { inspect } = require('node:util')

const MAX_REPORT_LENGTH = 300

/** The state of the simulated phone. Tests read and change it through `phone.ts`. */
const phone = {
  root: undefined,
  screen: {
    width: 402,
    height: 874,
    scale: 3,
    fontScale: 1,
    insets: { top: 47, bottom: 34, left: 0, right: 0 },
    keyboardHeight: 336,
  },
  /** The view that fills the window, and those of open modals. */
  windows: [],
  isKeyboardOpen: false,
  storage: new Map(),
  initialUrl: null,
  microphonePermission: 'undetermined',
  actionSheet: undefined,
  experimentArm: 'test',
  isAppClosed: false,
  errors: [],
  reports: [],
}
globalThis.phone = phone

// `npm test` hides the log. Collect errors here, so that the message of a failed test can contain them.
console.error = (...values) =>
  phone.reports.push(inspect(values, { breakLength: Infinity }).slice(0, MAX_REPORT_LENGTH))

const FRAME_MS = 16

// Network

/** Answers requests for feature flags here, because flags set in the sandbox would apply to all tests. */
async function fetch(input, init) {
  const isFlagsRequest = String(input?.url ?? input).includes('/flags/flags')
  if (!isFlagsRequest) return network.fetch(input, init)
  return Response.json({ featureFlags: { v5: phone.experimentArm }, featureFlagPayloads: {} })
}
for (const [name, value] of Object.entries({ ...network, fetch })) Object.defineProperty(globalThis, name, { value })
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } })
process.env.EXPO_PUBLIC_SERVER = process.env.SANDBOX_ADDRESS

// React Native

globalThis.IS_REACT_ACT_ENVIRONMENT = false

// Jest's presets also mock these JavaScript files. Use the real ones.
for (const name of [
  'AppState/AppState',
  'Components/ScrollView/ScrollView',
  'Components/TextInput/TextInput',
  'Components/View/View',
  'Components/View/ViewNativeComponent',
  'Image/Image',
  'Linking/Linking',
  'Modal/Modal',
  'Text/Text',
])
  jest.unmock(`react-native/Libraries/${name}`)

const reactNative = require('react-native')
const { DeviceEventEmitter, NativeModules, Platform } = reactNative

// The exports of `react-native` are getters that call `require`, which fails after the end of a test. Replace each
// getter with its value on first use, for code that still runs then.
for (const [name, { get }] of Object.entries(Object.getOwnPropertyDescriptors(reactNative))) {
  const keepValue = () => {
    const value = get()
    Object.defineProperty(reactNative, name, { value })
    return value
  }
  if (get) Object.defineProperty(reactNative, name, { configurable: true, get: keepValue })
}
// Reanimated searches plain objects in worklets for shared values, which would load every export of `react-native`.
// With this prototype, `reactNative` no longer counts as a plain object.
Object.setPrototypeOf(reactNative, {})

const linking = {
  getInitialURL: async () => phone.initialUrl,
  canOpenURL: async () => true,
  async openURL() {},
  async openSettings() {},
  addListener() {},
  removeListeners() {},
}
Object.assign(NativeModules, {
  DeviceInfo: { getConstants: () => ({ Dimensions: { window: phone.screen, screen: phone.screen } }) },
  AppState: {
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (callback) => callback({ app_state: 'active' }),
    addListener() {},
    removeListeners() {},
  },
  /** Android calls this when no listener has handled the Back button (`BackHandler.android.js`). */
  DeviceEventManager: { invokeDefaultBackPressHandler: () => (phone.isAppClosed = true) },
  /** iOS calls back once, with the index of the chosen option (`RCTActionSheetManager.mm`). */
  ActionSheetManager: {
    showActionSheetWithOptions({ options }, onChoice) {
      phone.actionSheet = { options, onChoice }
    },
  },
  IntentAndroid: linking,
  Linking: linking,
  /** Missing keys are null (`RNCAsyncStorage.mm`, `AsyncStorageModule.java`). */
  RNCAsyncStorage: {
    multiGet: (keys, callback) => {
      const entries = keys.map((key) => [key, phone.storage.get(key) ?? null])
      callback(null, entries)
    },
    multiSet(entries, callback) {
      for (const [key, text] of entries) phone.storage.set(key, text)
      callback(null)
    },
    multiRemove(keys, callback) {
      for (const key of keys) phone.storage.delete(key)
      callback(null)
    },
    getAllKeys: (callback) => callback(null, [...phone.storage.keys()]),
  },
})

/** Runs `Animated` in JavaScript, where tests can read its values. */
jest.mock('react-native/src/private/animated/NativeAnimatedHelper', () => {
  const { default: helper } = jest.requireActual('react-native/src/private/animated/NativeAnimatedHelper')
  return { __esModule: true, default: { ...helper, shouldUseNativeDriver: () => false } }
})

/** Renders the app into `phone.root`. */
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  renderElement({ element }) {
    const { createRoot } = require('test-renderer')
    phone.root = createRoot({
      textComponentTypes: ['RCTText', 'RCTVirtualText'],
      publicTextComponentTypes: ['Text'],
      onUncaughtError: (error) => phone.errors.push(error),
      onCaughtError: (error) => phone.errors.push(error),
    })
    phone.root.render(element)
  },
  dispatchCommand: (view, name, values) => view.handleCommand?.(name, values),
  findHostInstance_DEPRECATED() {},
  findNodeHandle: () => 1,
  getPublicInstanceFromRootTag: () => null,
  isProfilingRenderer: () => false,
}))

jest.mock('react-native/Libraries/ReactNative/requireNativeComponent', () => ({
  __esModule: true,
  default: (name) => require('./views.cjs').nativeView(name),
}))
/** React Native creates only its text views with this function. They report their lines to `onTextLayout`. */
jest.mock('react-native/Libraries/Renderer/shims/createReactNativeComponentClass', () => ({
  __esModule: true,
  default: (name) => require('./views.cjs').nativeView(name),
}))
jest.mock('react-native/Libraries/NativeComponent/NativeComponentRegistry', () => {
  const get = (name) => require('./views.cjs').nativeView(name)
  return { get, getWithFallback_DEPRECATED: get, setRuntimeConfigProvider() {} }
})

// Expo

/**
 * iOS sends the current state to the first listener (`NetworkModule.swift`). On Android, the phone is
 * online, but its network blocks Google's connectivity check.
 */
const networkState = { type: 'WIFI', isConnected: true, isInternetReachable: Platform.OS === 'ios' }
expo.modules.ExpoNetwork = {
  getNetworkStateAsync: async () => networkState,
  startObserving(event) {
    if (Platform.OS === 'ios') setTimeout(() => this.emit(event, networkState))
  },
}
/** The app's own module. On Android, its `wait` also runs in the background. Here it ends after a second. */
if (Platform.OS === 'android') {
  expo.modules.AudioInterruptions = {
    addListener() {},
    start() {},
    stop() {},
    wait: () => new Promise((resolve) => setTimeout(resolve, 1000)),
  }
}
jest.mock('expo-crypto', () => ({ ...jest.requireActual('expo-crypto'), randomUUID }))
jest.mock('expo-linking', () => ({
  ...jest.requireActual('expo-linking'),
  getLinkingURL: () => phone.initialUrl,
}))
jest.mock('expo-router/_ctx', () => {
  const requireContext = require('expo-router/build/testing-library/require-context-ponyfill').default
  return { ctx: requireContext(`${process.cwd()}/src/routes`) }
})

const CLIP_MS = 300

/**
 * Players report their status when a clip starts and when it ends, but not after `pause()`. Permissions are always
 * granted.
 */
jest.mock('expo-audio', () => {
  const { EventEmitter } = require('expo')
  class AudioPlayer extends EventEmitter {
    report = (status) => this.emit('playbackStatusUpdate', { playing: false, isBuffering: false, ...status })
    play() {
      this.report({ playing: true })
      this.timer = setTimeout(() => this.report({ didJustFinish: true }), CLIP_MS)
    }
    pause() {
      clearTimeout(this.timer)
    }
    remove() {}
    release() {}
    setAudioSamplingEnabled() {}
  }
  const getRecordingPermissionsAsync = async () => ({
    status: phone.microphonePermission,
    granted: phone.microphonePermission === 'granted',
    canAskAgain: true,
  })
  return {
    createAudioPlayer: () => new AudioPlayer(),
    getRecordingPermissionsAsync,
    requestRecordingPermissionsAsync() {
      phone.microphonePermission = 'granted'
      return getRecordingPermissionsAsync()
    },
    async setAudioModeAsync() {},
    async setIsAudioActiveAsync() {},
  }
})

// Animations

jest.mock('react-native-worklets', () => {
  const worklets = require('react-native-worklets/lib/module/mock')
  // The library's own mock calls back without a pause between frames.
  globalThis.requestAnimationFrame = (callback) => setTimeout(() => callback(performance.now()), FRAME_MS)
  return worklets
})
// Recomputes animated styles and derived values, which Reanimated does natively before each frame.
setInterval(() => globalThis.__mapperRun?.(), FRAME_MS)
/** In Jest, Reanimated updates only the last of the views that share an animated style. Updates all of them. */
jest.mock('react-native-reanimated/lib/module/hook/useAnimatedStyleCommon', () => {
  const common = jest.requireActual('react-native-reanimated/lib/module/hook/useAnimatedStyleCommon')
  function createAnimatedStyleHandle({ jestAnimatedValues, ...handle }, ...settings) {
    const views = new Set()
    const update = (values) => {
      for (const view of views) Object.assign(view.value, values)
    }
    jestAnimatedValues.current = Object.defineProperty({}, 'value', { get: () => ({}), set: update })
    const collector = Object.defineProperty({}, 'current', { set: (view) => views.add(view) })
    return common.createAnimatedStyleHandle({ ...handle, jestAnimatedValues: collector }, ...settings)
  }
  return { ...common, createAnimatedStyleHandle }
})
jest.mock('react-native-reanimated/lib/module/platform-specific/findHostInstance', () => ({ findHostInstance() {} }))
jest.mock('@rive-app/react-native', () => require('./rive.cjs'))

// Voice room

jest.mock('@livekit/react-native', () => ({
  registerGlobals() {
    const { getUserMedia, RTCPeerConnection, MediaStream, MediaStreamTrack } = voice
    Object.assign(globalThis, { RTCPeerConnection, MediaStream, MediaStreamTrack })
    const mediaDevices = {
      getUserMedia,
      enumerateDevices: async () => [],
      addEventListener() {},
      removeEventListener() {},
    }
    Object.assign(navigator, { userAgent: 'ReactNative', mediaDevices })
    globalThis.LiveKitReactNativeGlobal = { platform: Platform.OS, devicePixelRatio: phone.screen.scale }
  },
  AudioSession: { async configureAudio() {}, async startAudioSession() {}, async stopAudioSession() {} },
}))

/** WebRTC delivers 10 ms of sound at a time (`AudioSinkProcessor.kt`). */
const SOUND_INTERVAL_MS = 10
const soundTimers = new Map()

NativeModules.LivekitReactNativeModule = {
  createAudioSinkListener(peerConnectionId) {
    const id = randomUUID()
    const report = () =>
      DeviceEventEmitter.emit('LK_AUDIO_DATA', {
        id,
        data: voice.currentSound(peerConnectionId).toString('base64'),
      })
    soundTimers.set(id, setInterval(report, SOUND_INTERVAL_MS))
    return id
  },
  deleteAudioSinkListener: (id) => clearInterval(soundTimers.get(id)),
  addListener() {},
  removeListeners() {},
}
