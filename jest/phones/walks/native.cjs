// Everything native that the app asks for. What is JavaScript, also in libraries, is the real thing.
const phone = {
  storage: new Map(),
  initialUrl: null,
  errors: [],
  microphonePermission: 'undetermined',
  isAppClosed: false,
}
globalThis.phone = phone

globalThis.IS_REACT_ACT_ENVIRONMENT = false
/** The experiment's arm is this phone's own: others share the server. */
async function fetch(input, init) {
  const isFlags = String(input?.url ?? input).includes('/flags/flags')
  return isFlags
    ? Response.json({ featureFlags: { v5: phone.arm }, featureFlagPayloads: {} })
    : network.fetch(input, init)
}
for (const [name, value] of Object.entries({ ...network, fetch })) Object.defineProperty(globalThis, name, { value })
Object.defineProperty(globalThis, 'navigator', { value: { product: 'ReactNative' } })
process.env.EXPO_PUBLIC_SERVER = process.env.SANDBOX_ADDRESS

// The presets stand in for more than what is native.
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

const linking = {
  getInitialURL: async () => phone.initialUrl,
  canOpenURL: async () => true,
  async openURL() {},
  async openSettings() {},
  addListener() {},
  removeListeners() {},
}
const { NativeModules: modules } = require('react-native')
const glass = { width: 402, height: 874, scale: 3, fontScale: 1 }
Object.assign(modules, {
  DeviceInfo: { getConstants: () => ({ Dimensions: { window: glass, screen: glass } }) },
  AppState: {
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (tell) => tell({ app_state: 'active' }),
    addListener() {},
    removeListeners() {},
  },
  DeviceEventManager: { invokeDefaultBackPressHandler: () => (phone.isAppClosed = true) },
  ActionSheetManager: {
    showActionSheetWithOptions({ options }, choose) {
      phone.actionSheet = { options, choose }
    },
  },
  IntentAndroid: linking,
  Linking: linking,
  RNCAsyncStorage: {
    multiGet: (keys, done) =>
      done(
        null,
        keys.map((key) => [key, phone.storage.get(key) ?? null]),
      ),
    multiSet(entries, done) {
      for (const [key, text] of entries) phone.storage.set(key, text)
      done(null)
    },
    multiRemove(keys, done) {
      for (const key of keys) phone.storage.delete(key)
      done(null)
    },
    getAllKeys: (done) => done(null, [...phone.storage.keys()]),
  },
})

/** iOS sends the current state to the first listener. Android is online, but Google's connectivity check is blocked. */
const online = { type: 'WIFI', isConnected: true, isInternetReachable: process.env.EXPO_OS === 'ios' }
expo.modules.ExpoNetwork = {
  getNetworkStateAsync: async () => online,
  startObserving(event) {
    if (process.env.EXPO_OS === 'ios') setTimeout(() => this.emit(event, online))
  },
}
const { randomUUID } = require('node:crypto')
jest.mock('expo-crypto', () => ({ ...jest.requireActual('expo-crypto'), randomUUID }))
jest.mock('expo-linking', () => ({ ...jest.requireActual('expo-linking'), getLinkingURL: () => phone.initialUrl }))

// Animated styles look for values in whatever they name: not in here.
Object.setPrototypeOf(require('react-native'), {})

/** Animations run in JavaScript, where they can be seen. */
jest.mock('react-native/src/private/animated/NativeAnimatedHelper', () => {
  const { default: helper } = jest.requireActual('react-native/src/private/animated/NativeAnimatedHelper')
  return { __esModule: true, default: { ...helper, shouldUseNativeDriver: () => false } }
})

/** What the app draws lies in `phone.root`. */
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  renderElement({ element }) {
    const { createRoot } = require('test-renderer')
    const root = createRoot({
      textComponentTypes: ['RCTText', 'RCTVirtualText'],
      publicTextComponentTypes: ['Text'],
      onUncaughtError: (error) => phone.errors.push(error),
      onCaughtError: (error) => phone.errors.push(error),
    })
    phone.root = root
    root.render(element)
  },
  dispatchCommand() {},
  findHostInstance_DEPRECATED() {},
  findNodeHandle: () => 1,
  getPublicInstanceFromRootTag: () => null,
  isProfilingRenderer: () => false,
}))

/** Any native view: it tells its size soon after it is there. */
jest.mock('react-native/Libraries/ReactNative/requireNativeComponent', () => ({
  __esModule: true,
  default: jest.requireMock('react-native/Libraries/NativeComponent/NativeComponentRegistry').get,
}))
jest.mock('react-native/Libraries/NativeComponent/NativeComponentRegistry', () => {
  const { Component, createContext, createElement } = require('react')
  const { Platform } = require('react-native')
  const size = { width: 402, height: 874 }
  const frame = { x: 0, y: 0, ...size }
  const insets = { top: 47, bottom: 34, left: 0, right: 0 }

  class View extends Component {
    componentDidMount() {
      setTimeout(() => {
        this.props.onLayout?.({ persist() {}, nativeEvent: { layout: frame } })
        this.props.onInsetsChange?.({ nativeEvent: { frame, insets } })
      })
    }
    measure = (tell) => setTimeout(tell, 0, 0, 0, size.width, size.height, 0, 0)
    measureInWindow = (tell) => setTimeout(tell, 0, 0, 0, size.width, size.height)
    measureLayout = (_, tell) => setTimeout(tell, 0, 0, 0, size.width, size.height)
    setNativeProps() {}
    focus() {}
    blur() {}
    render = () => createElement(this.constructor.displayName, this.props)
  }

  /** On iPhones each place shows one at a time: a second one, also while the first is leaving, never comes. */
  const Presenter = createContext({})
  const LEAVING_MS = 50 // no sheet of the app asks the system to animate it
  class Modal extends View {
    static contextType = Presenter
    own = {}
    state = { isRefused: false }
    componentDidMount() {
      super.componentDidMount()
      if (Platform.OS === 'ios' && this.context.shown) return this.setState({ isRefused: true })
      this.context.shown = this
      this.props.onShow?.({})
    }
    componentDidUpdate({ visible }) {
      if (visible && !this.props.visible) setTimeout(() => this.props.onDismiss?.({}), LEAVING_MS)
    }
    componentWillUnmount() {
      setTimeout(() => {
        if (this.context.shown === this) this.context.shown = undefined
      }, LEAVING_MS)
    }
    render = () =>
      !this.state.isRefused && createElement(Presenter, { value: this.own }, createElement('ModalHostView', this.props))
  }
  /** A screen that slides up over the others presents what lies in it. */
  class Screen extends View {
    own = {}
    render() {
      const screen = createElement('RNSScreen', this.props)
      return this.props.stackPresentation === 'push' ? screen : createElement(Presenter, { value: this.own }, screen)
    }
  }

  const get = (name) =>
    class extends ({ ModalHostView: Modal, RCTModalHostView: Modal, RNSScreen: Screen }[name] ?? View) {
      static displayName = name
    }
  return { get, getWithFallback_DEPRECATED: get, setRuntimeConfigProvider() {} }
})

jest.mock('expo-router/_ctx', () => {
  const requireContext = require('expo-router/build/testing-library/require-context-ponyfill').default
  return { ctx: requireContext(`${process.cwd()}/src/routes`) }
})

// Their own stand-ins: animations and gestures run in JavaScript.
require('react-native-gesture-handler/jestSetup')
const FRAME_MS = 16
jest.mock('react-native-worklets', () => {
  const worklets = require('react-native-worklets/lib/module/mock')
  // Its own frames follow each other without a pause.
  globalThis.requestAnimationFrame = (draw) => setTimeout(() => draw(performance.now()), FRAME_MS)
  return worklets
})
// What one animated value changes in another follows in the next frame.
setInterval(() => globalThis.__mapperRun?.(), FRAME_MS)
jest.mock('react-native-reanimated/lib/module/platform-specific/findHostInstance', () => ({ findHostInstance() {} }))
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'))

jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/app-check', () => ({}))
jest.mock('@react-native-firebase/messaging', () => ({}))
jest.mock('@react-native-firebase/perf', () => ({}))
jest.mock('react-native-appsflyer', () => ({}))
jest.mock('@react-native-google-signin/google-signin', () => ({ statusCodes: {} }))
jest.mock('@react-native-community/datetimepicker', () => ({}))

jest.mock('@livekit/react-native', () => ({
  registerGlobals() {
    const { getUserMedia, RTCPeerConnection, MediaStream, MediaStreamTrack } = voice
    Object.assign(globalThis, { RTCPeerConnection, MediaStream, MediaStreamTrack })
    const mediaDevices = {
      getUserMedia,
      addEventListener() {},
      removeEventListener() {},
      enumerateDevices: async () => [],
    }
    Object.assign(navigator, { userAgent: 'ReactNative', mediaDevices })
    globalThis.LiveKitReactNativeGlobal = { platform: require('react-native').Platform.OS, devicePixelRatio: 3 }
  },
  AudioSession: { async configureAudio() {}, async startAudioSession() {}, async stopAudioSession() {} },
}))
/** Measures what the microphone hears; Android's half takes the two bytes of each number for each other. */
function measure(event, read) {
  const id = String(Math.random())
  const { DeviceEventEmitter } = require('react-native')
  processors.set(
    id,
    setInterval(() => DeviceEventEmitter.emit(event, { id, ...read(voice.hear()) }), 50),
  )
  return id
}
const processors = new Map()
const endProcess = (id) => clearInterval(processors.get(id))
function volumeOf(sound) {
  const read = require('react-native').Platform.OS === 'android' ? 'readInt16BE' : 'readInt16LE'
  let power = 0
  for (let at = 0; at < sound.length; at += 2) power += (sound[read](at) / 32768) ** 2
  return Math.sqrt((2 * power) / sound.length)
}
modules.LivekitReactNativeModule = {
  createVolumeProcessor: () => measure('LK_VOLUME_PROCESSED', (sound) => ({ volume: volumeOf(sound) })),
  createMultibandVolumeProcessor: () => measure('LK_MULTIBAND_PROCESSED', () => ({ magnitudes: [0.5, 0.5, 0.5, 0.5] })),
  createAudioSinkListener: () => measure('LK_AUDIO_DATA', (sound) => ({ data: sound.toString('base64') })),
  deleteVolumeProcessor: endProcess,
  deleteMultibandVolumeProcessor: endProcess,
  deleteAudioSinkListener: endProcess,
  addListener() {},
  removeListeners() {},
}

/** Clips are short. The microphone may be used once the learner has been asked. */
jest.mock('expo-audio', () => {
  const { EventEmitter } = require('expo')
  class Player extends EventEmitter {
    report = (status) => this.emit('playbackStatusUpdate', { playing: false, isBuffering: false, ...status })
    play() {
      this.report({ playing: true })
      this.end = setTimeout(() => this.report({ didJustFinish: true }), 300)
    }
    pause() {
      clearTimeout(this.end)
    }
    remove() {}
    setAudioSamplingEnabled() {}
  }
  const permission = () => ({
    status: phone.microphonePermission,
    granted: phone.microphonePermission === 'granted',
    canAskAgain: true,
  })
  return {
    createAudioPlayer: () => new Player(),
    getRecordingPermissionsAsync: async () => permission(),
    async requestRecordingPermissionsAsync() {
      phone.microphonePermission = 'granted'
      return permission()
    },
    async setAudioModeAsync() {},
    async setIsAudioActiveAsync() {},
  }
})

/** The animations play, by their own files; nobody sees them. */
jest.mock('@rive-app/react-native', () => {
  const { useEffect } = require('react')
  const { rive, readFile } = animations

  class Instance {
    listeners = new Map()
    constructor(instance) {
      this.instance = instance
    }
    booleanProperty(name) {
      const property = this.instance.boolean(name)
      return property && { set: (value) => (property.value = value) }
    }
    triggerProperty(name) {
      const property = this.instance.trigger(name)
      const addListener = (listener) => {
        property.clearChanges()
        this.listeners.set(property, listener)
        return () => this.listeners.delete(property)
      }
      return property && { trigger: () => property.trigger(), addListener }
    }
    report() {
      for (const [property, listener] of this.listeners)
        if (property.hasChanged) {
          property.clearChanges()
          listener()
        }
    }
  }

  return {
    Fit: {},
    ArtboardByName: (name) => name,
    RiveFileFactory: {
      async fromSource(path) {
        const file = await (await rive).load(readFile(path), undefined, false)
        return {
          file,
          defaultArtboardViewModelAsync: async (name) => {
            const artboard = file.artboardByName(name)
            const model = file.defaultArtboardViewModel(artboard)
            return model && { createDefaultInstanceAsync: async () => new Instance(model.defaultInstance()) }
          },
        }
      },
    },
    RiveView({ file: { file }, artboardName, stateMachineName, dataBind, autoPlay, hybridRef }) {
      useEffect(() => {
        let playing = autoPlay
        let timer
        const play = async () => {
          const { StateMachineInstance } = await rive
          const artboard = file.artboardByName(artboardName)
          const machine = new StateMachineInstance(artboard.stateMachineByName(stateMachineName), artboard)
          if (dataBind) machine.bindViewModelInstance(dataBind.instance)
          timer = setInterval(() => {
            if (!playing) return
            machine.advanceAndApply(FRAME_MS / 1000)
            dataBind?.report()
          }, FRAME_MS)
        }
        const ready = new Promise((resolve) => setTimeout(resolve, 3 * FRAME_MS)).then(play)
        const start = () => (playing = true)
        hybridRef.f({ awaitViewReady: () => ready, play: start, playIfNeeded: start, pause: () => (playing = false) })
        return () => clearInterval(timer)
      }, [])
      return null
    },
  }
})

// A canvas draws nothing, whatever is put on it.
jest.mock('@shopify/react-native-skia', () => {
  const anything = () =>
    new Proxy(() => {}, {
      get: (_, name) => (name === 'then' ? undefined : name === Symbol.toPrimitive ? () => 1 : anything()),
      apply: anything,
      construct: anything,
    })
  const Nothing = () => null
  return new Proxy(
    { __esModule: true },
    {
      get: (made, name) => made[name] ?? (/^[A-Z]/.test(String(name)) && name !== 'Skia' ? Nothing : anything()),
    },
  )
})
