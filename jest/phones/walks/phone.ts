import type * as ReactNative from 'react-native'
import { createGestureController } from 'react-native-gesture-handler/jest-utils'
import type { TestInstance } from 'test-renderer'
import { type Device, devices } from './devices'

/** Created by `native.cjs`. */
declare const phone: {
  root?: { container: TestInstance; unmount(): void }
  storage: Map<string, string>
  initialUrl: string | null
  /** Thrown while rendering. */
  errors: unknown[]
  /** Logged with `console.error`. */
  reports: string[]
  experimentArm: string
  isAppClosed: boolean
  screen: ReactNative.DisplayMetrics & { name: string }
  /** The open action sheet on iOS. Android's is made of ordinary views. */
  actionSheet?: { options: string[]; onChoice(index: number): void }
}
/** Created by `voice.cjs`. */
declare const voice: { speak(ms: number): Promise<void> }

type StartOptions = {
  /** Only the sizes of the device are used, so a walk can choose the same device for both platforms. */
  device?: Device
  /** The system's text size. 1 is normal. */
  fontScale?: number
  /** The learner who is signed in. Without it, the app starts signed out. */
  learner?: { kind: 'recordless' | 'new' | 'returning'; nativeLanguage?: string }
  /** The link that opens the app. Without it, the app starts from its icon. */
  link?: string
  /** `control` shows the classic screens. */
  arm?: 'test' | 'control'
}
type Match = string | RegExp
/** Exported by `layout/index.cjs`. */
type Layout = {
  styleOf(view: TestInstance): { display?: string; opacity?: number }
  uncoveredChildren(view: TestInstance): TestInstance[]
  focus(field: TestInstance): void
  blur(field: TestInstance): void
  scrollToView(view: TestInstance): void
  middleOf(view: TestInstance): [x: number, y: number]
  touchedViewAt(x: number, y: number): TestInstance | undefined
  obstacleOf(view: TestInstance): string | undefined
  savePicture(path: string): void
}

const CHECK_INTERVAL_MS = 50
/** About 30 s. Counts checks instead of time, which allows more time on a busy machine or while code is compiled. */
const MAX_CHECKS = 600
/** About 5 s, in which animations end. */
const REACH_CHECKS = 100
/** Buttons ignore taps while their screen is still sliding in, and the app ignores a quick second press of Back. */
const ARRIVAL_MS = 400
const SETTLED_MS = 2000
const TAP_MS = 60
/** Longer than the pause between two taps that the app takes for a double tap. */
const SLOW_REACTION_MS = 500
const SPEECH_MS = 800
/** Longer than the silence that ends a learner's turn. */
const TURN_END_MS = 2000

/** Requires `react-native` on use, because `native.cjs` must replace its native parts first. */
const reactNative = () => require('react-native') as typeof ReactNative

/** Starts the app. Each test file can do this once. */
export async function openApp({
  learner,
  link,
  arm = 'test',
  device = (process.env.DEVICE as Device) ?? defaultDevice(),
  fontScale = Number(process.env.FONT_SCALE ?? 1),
}: StartOptions = {}) {
  await waitUntil(() => fetch(`${process.env.SANDBOX_ADDRESS}/control`).catch(() => undefined), 'The sandbox')
  await control('', { tutorPace: 6 })
  if (learner) {
    const { session } = await control('/learners', learner)
    phone.storage.set('sb-localhost-auth-token', JSON.stringify(session))
  }
  phone.initialUrl = link ?? null
  phone.experimentArm = arm
  Object.assign(phone.screen, devices[device], { name: device, fontScale })
  reportScreenSize()
  require('../../../index')
  reactNative().AppRegistry.runApplication('main', { rootTag: 1 as never, initialProps: {} })
}

/** Passes copies, so that React Native does not notice later changes of `phone.screen` by itself. */
const reportScreenSize = () =>
  reactNative().Dimensions.set({ window: { ...phone.screen }, screen: { ...phone.screen } })

/** Turns a tablet. On iPads, only the safe area reports the new size (`RCTDeviceInfo.mm`). */
export function turnTablet() {
  const { width, height } = phone.screen
  Object.assign(phone.screen, { width: height, height: width })
  if (reactNative().Platform.OS === 'android') reportScreenSize()
}

const defaultDevice = () =>
  (Object.keys(devices) as Device[]).find((name) => devices[name].platform === process.env.EXPO_OS)!

/** Saves a picture of the screen, and returns its path. */
export async function picture(name: string) {
  await wait(ARRIVAL_MS)
  const path = `.pictures/${phone.screen.name}-${phone.screen.fontScale}-${name}.png`
  layout().savePicture(path)
  return path
}

/** Changes the state of the sandbox. `sandbox/README.md` lists the paths. */
export async function control(path: string, body: object) {
  const response = await fetch(`${process.env.SANDBOX_ADDRESS}/control${path}`, {
    method: 'POST',
    body: JSON.stringify(body),
  })
  return response.json()
}

/** Opens a link while the app is running. */
export const openLink = (url: string) => reactNative().DeviceEventEmitter.emit('url', { url })

/** Waits until a text, an accessibility label or a placeholder is visible. */
export const waitForText = (text: Match) => waitUntil(() => findView(text), `"${text}"`)

export const waitUntilGone = (text: Match) => waitUntil(() => !findView(text), `The end of "${text}"`)

/** Waits until the texts on the screen have stayed the same for two seconds. */
export async function waitUntilSettled() {
  let texts = ''
  await waitUntil(async () => {
    const earlierTexts = texts
    await wait(SETTLED_MS)
    texts = phone.root ? visibleTexts().join() : ''
    return texts !== '' && texts === earlierTexts
  }, 'A screen that stays the same')
}

/** Waits until Android leaves the app. */
export const waitForAppToClose = () => waitUntil(() => phone.isAppClosed, 'The end of the app')

/** Everything that the app has reported as an error. */
export const reportedErrors = () => phone.reports.join('\n')

/** Returns all visible texts, labels and placeholders. Those of the uppermost screen come last. */
export const visibleTexts = () => findNamedViews().map(({ name }) => name)

/** Taps the uppermost view with this text or label as soon as it can be pressed. */
export async function press(text: Match) {
  const isOption = await waitUntil(() => chooseOption(text) || (findView(text) && 'view'), `"${text}"`)
  if (isOption !== true) await tap(await waitForPressable(text))
}

/** Taps the same place twice. For the app, `TAP_MS` pass between the taps, also on a busy machine. */
export async function pressTwice(text: Match) {
  const view = await waitForPressable(text)
  const place = layout().middleOf(view)
  const madeAt = performance.now()
  await tap(view, place, madeAt)
  await wait(SLOW_REACTION_MS)
  await tap(view, place, madeAt + TAP_MS)
}

/** Double-taps a button. The second tap hits whatever has appeared in its place. */
export async function doubleTap(text: Match) {
  const view = await waitForPressable(text)
  const place = layout().middleOf(view)
  const madeAt = performance.now()
  await tap(view, place, madeAt)
  const touchedView = await waitUntil(() => {
    const touched = layout().touchedViewAt(...place)
    return !closest(touched, (parent) => parent === view) && touched
  }, `Something else in the place of "${text}"`)
  const button = closest(touchedView, isButton)
  if (button) await tap(button, place, madeAt + TAP_MS)
}

async function waitForPressable(text: Match) {
  await waitForText(text)
  await wait(ARRIVAL_MS)
  const view = await waitUntil(() => findPressable(text), `"${text}" as a button`)
  await waitUntilReachable(view, text)
  return view
}

/** `madeAt` is the time stamp of the touch, which every parent of the view can read first. */
async function tap(view: TestInstance, [pageX, pageY] = layout().middleOf(view), madeAt = performance.now()) {
  for (let parent: TestInstance | null = view; parent; parent = parent.parent) {
    parent.props.onTouchStartCapture?.({ nativeEvent: { timestamp: madeAt, pageX, pageY } })
  }
  if (isGestureButton(view)) {
    const finger = fingerOn(view.parent!)
    finger.begin()
    finger.activate()
    finger.end()
    return
  }
  const event = {
    persist() {},
    target: {},
    currentTarget: { measure() {} },
    nativeEvent: { touches: [], changedTouches: [] },
  }
  // A parent can take the tap. Scroll views do so while the keyboard is open, and only close it (`ScrollView.js`).
  const taker = closest(view.parent, ({ props }) => !!props.onStartShouldSetResponderCapture?.(event)) ?? view
  taker.props.onResponderGrant(event)
  await wait(TAP_MS)
  taker.props.onResponderRelease(event)
}

/** Fills in the field with this placeholder and presses the keyboard's return key. */
export async function typeAndSubmit(placeholder: Match, text: string) {
  const field = await waitForText(placeholder)
  layout().focus(field)
  await wait(ARRIVAL_MS)
  await waitUntilReachable(field, placeholder)
  field.props.onChange({ nativeEvent: { text, eventCount: 1 } })
  await wait(ARRIVAL_MS)
  field.props.onSubmitEditing({ nativeEvent: { text } })
  if (field.props.submitBehavior !== 'submit') layout().blur(field) // closes the keyboard
}

/** Drags the view with this text by `x` points to the right and `y` points down. */
export async function drag(text: Match, { x = 0, y = 0 }: { x?: number; y?: number }) {
  await waitForText(text)
  await wait(ARRIVAL_MS)
  const hasGesture = ({ props }: TestInstance) => !!props.handlerTags
  const view = await waitUntil(() => closest(findTouchableViews(text).at(-1), hasGesture), `A gesture on "${text}"`)
  const movement = { translationX: x, translationY: y }
  const finger = fingerOn(view)
  finger.begin()
  finger.activate({ translationX: 0, translationY: 0 })
  finger.update(movement)
  await wait(TAP_MS)
  finger.end({ ...movement, velocityX: 0, velocityY: 0 })
}

/** Presses Android's Back button. An open modal receives it instead of the app (`ReactModalHostView.kt`). */
export async function pressBack({ timeStamp = performance.now() } = {}) {
  await wait(ARRIVAL_MS)
  const modal = findModal()
  if (modal) modal.props.onRequestClose({})
  else reactNative().DeviceEventEmitter.emit('hardwareBackPress', { timeStamp })
}

/** Presses Back twice, `TAP_MS` apart. The busy app handles the second press later. */
export async function pressBackTwice() {
  const timeStamp = performance.now()
  await pressBack({ timeStamp })
  await pressBack({ timeStamp: timeStamp + TAP_MS })
}

/** Moves the app to the background, where it keeps running. */
export const leaveApp = () => changeAppState('background')
export const returnToApp = () => changeAppState('active')
const changeAppState = (state: string) =>
  reactNative().DeviceEventEmitter.emit('appStateDidChange', { app_state: state })

/** Returns the finished practices that the phone stores until the server has them. */
export const readKeptPractices = () =>
  [...phone.storage].flatMap(([key, text]) => (key.startsWith('unsent_practice/') ? [JSON.parse(text)] : []))

/** Speaks whenever the tutor listens, until a text is visible. */
export async function talkUntil(text: Match) {
  let isOver = false
  const speakInTurn = async () => {
    for (; !isOver; await wait(CHECK_INTERVAL_MS)) {
      if (!findView(/^(I'm listening|Listening)$/)) continue
      await voice.speak(SPEECH_MS)
      await wait(TURN_END_MS)
    }
  }
  const speaking = speakInTurn()
  await waitUntil(() => findView(text), `"${text}"`, 3 * MAX_CHECKS).finally(() => {
    isOver = true
  })
  await speaking
}

/** Requires the layout on use, because it needs `react-native`. */
const layout = () => require('./layout/index.cjs') as Layout

/** Scrolls to a view, and waits until a finger can touch it. Scrolls again whenever the layout has changed. */
async function waitUntilReachable(view: TestInstance, name: Match) {
  for (let checks = 0; checks < REACH_CHECKS; checks++) {
    layout().scrollToView(view)
    if (!layout().obstacleOf(view)) return
    await wait(CHECK_INTERVAL_MS)
  }
  throw new Error(`"${name}" cannot be touched: it is ${layout().obstacleOf(view)}`)
}

const matches = (text: Match, name: string) => (typeof text === 'string' ? name === text : text.test(name))

const findView = (text: Match) => findNamedViews().findLast(({ name }) => matches(text, name))?.view

/** Chooses an option of the open action sheet. Returns false if no option has this text. */
function chooseOption(text: Match) {
  const { actionSheet } = phone
  const index = actionSheet?.options.findLastIndex((option) => matches(text, option)) ?? -1
  if (!actionSheet || index < 0) return false
  phone.actionSheet = undefined
  actionSheet.onChoice(index)
  return true
}

/** Returns the uppermost enabled button with this text. */
const findPressable = (text: Match) =>
  findTouchableViews(text)
    .map((view) => closest(view, isButton))
    .findLast((view) => view && !view.props['aria-disabled'] && !view.props.accessibilityState?.disabled)

/** Returns the views with this text. While a modal is open, only those inside it can be touched. */
function findTouchableViews(text: Match) {
  const modal = findModal()
  return findNamedViews()
    .filter(({ name, view }) => matches(text, name) && (!modal || closest(view, (parent) => parent === modal)))
    .map(({ view }) => view)
}

const findModal = () => allViews(phone.root!.container).findLast(({ type }) => type === 'ModalHostView')

const isButton = (view: TestInstance) => !!view.props.onResponderGrant || isGestureButton(view)

/** Buttons of `react-native-gesture-handler` are the child of their gesture detector. */
const isGestureButton = ({ props, parent }: TestInstance) => props.role === 'button' && !!parent?.props.handlerTags

/** Returns a controller for the gesture of `view`, which the library finds by its tag. */
const fingerOn = ({ props }: TestInstance) =>
  createGestureController({ handlerTag: props.handlerTags[0], detectorCallbacks: {} } as unknown as string)

/** Returns the view itself or its nearest parent that fits. */
function closest(view: TestInstance | null | undefined, fits: (view: TestInstance) => boolean) {
  while (view && !fits(view)) view = view.parent
  return view ?? undefined
}

type NamedView = { name: string; view: TestInstance }

/**
 * Returns all visible views that have a text or label. On iOS, a full-screen modal covers all other views, also those
 * outside of screens.
 */
function findNamedViews() {
  const isFullScreenModal = ({ type, props }: TestInstance) =>
    type === 'RNSScreen' && props.stackPresentation === 'fullScreenModal'
  const { container } = phone.root!
  const modalScreen = reactNative().Platform.OS === 'ios' ? allViews(container).findLast(isFullScreenModal) : undefined
  return namedViewsIn(modalScreen ?? container)
}

function namedViewsIn(view: TestInstance, isInsideText = false): NamedView[] {
  if (!isVisible(view)) return []
  const { props } = view
  const isText = /Text$/.test(String(view.type))
  const name = isText ? textOf(view) : (props['aria-label'] ?? props.accessibilityLabel ?? props.placeholder)
  // The name of a text contains the texts inside it. List those again only if they can be pressed.
  const isListed = name && (!isInsideText || props.onResponderGrant)
  const children = layout()
    .uncoveredChildren(view)
    .flatMap((child) => namedViewsIn(child, isText))
  return [...(isListed ? [{ name, view }] : []), ...children]
}

const allViews = (view: TestInstance): TestInstance[] => [view, ...layout().uncoveredChildren(view).flatMap(allViews)]

const textOf = (view: TestInstance): string =>
  view.children.map((child) => (typeof child === 'string' ? child : textOf(child))).join('')

function isVisible(view: TestInstance) {
  const { display, opacity } = layout().styleOf(view)
  return display !== 'none' && opacity !== 0 && view.props.visible !== false && !view.props.inert
}

async function waitUntil<Result>(
  check: () => Result | undefined | false | Promise<Result | undefined>,
  description: string,
  maxChecks = MAX_CHECKS,
): Promise<Result> {
  for (let checks = 0; checks < maxChecks; checks++) {
    const result = await check()
    if (result) return result
    await wait(CHECK_INTERVAL_MS)
  }
  const screen = phone.root ? visibleTexts().join(' | ') : 'nothing'
  const message = [`${description} did not appear. Visible: ${screen}`, ...phone.reports].join('\n')
  throw new Error(message, { cause: phone.errors[0] })
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

afterAll(async () => {
  phone.root?.unmount()
  phone.root = undefined
  await wait(ARRIVAL_MS) // React unmounts in the background
  expect(phone.errors).toEqual([])
})
