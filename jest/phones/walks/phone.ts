import { createGestureController } from 'react-native-gesture-handler/jest-utils'
import type { TestInstance } from 'test-renderer'

/** What `native.cjs` keeps. */
declare const phone: {
  root: { container: TestInstance; unmount(): void }
  storage: Map<string, string>
  initialUrl: string | null
  errors: unknown[]
  arm: string
  isAppClosed: boolean
  /** The iPhone's own list, above everything. */
  actionSheet?: { options: string[]; choose(index: number): void }
}
declare const voice: { speak(ms: number): Promise<void> }

type Learner = { kind?: 'recordless' | 'new' | 'returning' }
type Match = string | RegExp

const PATIENCE_MS = 30_000
const REACTION_MS = 400
const TAP_MS = 60
/** So long a silence ends the learner's turn. */
const PAUSE_MS = 2000

type Start = { learner?: Learner; link?: string; arm?: 'test' | 'control' }

/** Starts the app from its entry, as a tap on its icon does, or a link. */
export async function openApp({ learner, link, arm = 'test' }: Start = {}) {
  while (!(await fetch(`${process.env.SANDBOX_ADDRESS}/control`).catch(() => null))) await wait(100)
  await control('', { tutorPace: 6 })
  if (learner) {
    const { session } = await control('/learners', learner)
    phone.storage.set('sb-localhost-auth-token', JSON.stringify(session))
  }
  phone.initialUrl = link ?? null
  phone.arm = arm
  require('../../../index')
  reactNative().AppRegistry.runApplication('main', { rootTag: 1 as never, initialProps: {} })
}

export async function control(path: string, body: object) {
  const answer = await fetch(`${process.env.SANDBOX_ADDRESS}/control${path}`, {
    method: 'POST',
    body: JSON.stringify(body),
  })
  return answer.json()
}

// A test has no app before `openApp`.
const reactNative = () => require('react-native') as typeof import('react-native')

/** What the learner can read at this moment, from the lowest layer to the uppermost. */
export const visibleTexts = () => seenViews().map(({ name }) => name)

/** Waits until a text, or a view of that name, can be seen. */
export const waitForText = (text: Match) => until(() => find(text), `"${text}"`)

/** Android leaves the app. */
export const waitForAppToClose = () => until(() => phone.isAppClosed, 'The end of the app')

/** Taps what has this text or name, the uppermost of them, once it is there and takes taps. */
export async function press(text: Match) {
  if ((await until(() => choose(text) || find(text), `"${text}"`)) === true) return
  await wait(REACTION_MS) // what is still coming in takes no taps
  const target = await until(() => findTouchable(text), `A touchable "${text}"`)
  if (!target.props.onResponderGrant) return tap(target)
  const event = { persist() {}, currentTarget: { measure() {} }, nativeEvent: { touches: [], changedTouches: [] } }
  target.props.onResponderGrant(event)
  await wait(TAP_MS)
  target.props.onResponderRelease(event)
}

/** Types into the field with this placeholder, and sends it off. */
export async function typeAndSubmit(placeholder: Match, text: string) {
  const field = await until(() => find(placeholder), `"${placeholder}"`)
  field.props.onChange({ nativeEvent: { text, eventCount: 1 } })
  await wait(REACTION_MS)
  field.props.onSubmitEditing({ nativeEvent: { text } })
}

/** Drags what has this text, by so many points to the right and down, and lets go. */
export async function drag(text: Match, { x = 0, y = 0 }: { x?: number; y?: number }) {
  await waitForText(text)
  await wait(REACTION_MS)
  const target = await until(() => detectorAround(find(text)), `A gesture on "${text}"`)
  const way = { translationX: x, translationY: y }
  const finger = fingerOn(target)
  finger.begin()
  finger.activate({ translationX: 0, translationY: 0 })
  finger.update(way)
  await wait(TAP_MS)
  finger.end({ ...way, velocityX: 0, velocityY: 0 })
}

function tap(button: TestInstance) {
  const finger = fingerOn(button.parent!)
  finger.begin()
  finger.activate()
  finger.end()
}

/** The gesture library's own, which finds the gesture by its tag. */
const fingerOn = ({ props }: TestInstance) =>
  createGestureController({ handlerTag: props.handlerTags[0], detectorCallbacks: {} } as unknown as string)

/** Android's button: a sheet takes it, then the app; else the app closes. */
export function pressBack() {
  const sheet = uppermostSheet()
  if (sheet) sheet.props.onRequestClose({})
  else reactNative().DeviceEventEmitter.emit('hardwareBackPress', {})
}

/** Answers the tutor, whenever it listens, until a text can be seen. */
export async function talkUntil(text: Match) {
  let isOver = false
  const speak = async () => {
    for (; !isOver; await wait(300))
      if (find(/^(I'm listening|Listening)$/)) {
        await voice.speak(800)
        await wait(PAUSE_MS)
      }
  }
  const spoken = speak()
  await until(() => find(text), `"${text}"`, 3 * PATIENCE_MS).finally(() => {
    isOver = true
  })
  await spoken
}

const fits = (text: Match, name: string) => (typeof text === 'string' ? name === text : text.test(name))

const find = (text: Match) => seenViews().findLast(({ name }) => fits(text, name))?.view

function choose(text: Match) {
  const choice = phone.actionSheet
  const index = choice?.options.findLastIndex((option) => fits(text, option)) ?? -1
  if (!choice || index < 0) return false
  phone.actionSheet = undefined
  choice.choose(index)
  return true
}

function detectorAround(view: TestInstance | null | undefined) {
  while (view && !view.props.handlerTags) view = view.parent
  return view ?? undefined
}

const uppermostSheet = () => allViews(phone.root.container).findLast(({ type }) => type === 'ModalHostView')

function isInside(view: TestInstance | null | undefined, place: TestInstance) {
  while (view && view !== place) view = view.parent
  return !!view
}

/** An open sheet covers what lies beneath. Where a text lies over a button, the button takes the tap. */
function findTouchable(text: Match) {
  const sheet = uppermostSheet()
  const named = seenViews().filter(({ name, view }) => fits(text, name) && (!sheet || isInside(view, sheet)))
  const target = named.map(({ view }) => touchableAt(view)).findLast(Boolean)
  return target && !target.props['aria-disabled'] && !target.props.accessibilityState?.disabled ? target : undefined
}

/** Whoever takes a tap on this view: itself, or the nearest around it. */
function touchableAt(view: TestInstance | null | undefined) {
  while (view && !view.props.onResponderGrant && !isGestureButton(view)) view = view.parent
  return view ?? undefined
}

const isGestureButton = ({ props, parent }: TestInstance) => props.role === 'button' && !!parent?.props.handlerTags

type Seen = { name: string; view: TestInstance }

/** On iPhones a screen that slides up takes the place of the whole app, with all that stands beside its screens. */
function seenViews(): Seen[] {
  const isSheet = ({ type, props }: TestInstance) =>
    type === 'RNSScreen' && props.stackPresentation === 'fullScreenModal'
  const top = reactNative().Platform.OS === 'ios' && allViews(phone.root.container).findLast(isSheet)
  return seenIn(top || phone.root.container)
}

function seenIn(view: TestInstance): Seen[] {
  if (!isSeen(view)) return []
  const isText = /Text$/.test(String(view.type))
  const name = isText
    ? textOf(view)
    : (view.props['aria-label'] ?? view.props.accessibilityLabel ?? view.props.placeholder)
  // Of a text's own parts only those count that can be pressed.
  const inner = layersOf(view).filter(({ props }) => !isText || props.onResponderGrant)
  return [...(name ? [{ name, view }] : []), ...inner.flatMap(seenIn)]
}

const allViews = (view: TestInstance): TestInstance[] => [view, ...layersOf(view).flatMap(allViews)]

const textOf = (view: TestInstance): string =>
  view.children.map((child) => (typeof child === 'string' ? child : textOf(child))).join('')

function isSeen({ props }: TestInstance) {
  const style = Object.assign({}, ...[props.style, props.jestAnimatedStyle?.value].flat(9))
  return style.display !== 'none' && style.opacity !== 0 && props.visible !== false && !props.inert
}

/** A stack's uppermost screen covers the others, unless it is transparent. */
function layersOf(view: TestInstance) {
  const views = view.children.filter((child) => typeof child !== 'string')
  if (view.type !== 'RNSScreenStack') return views
  const lowest = views.findLastIndex(({ props }) => props.stackPresentation !== 'transparentModal')
  return views.slice(Math.max(lowest, 0))
}

async function until<T>(find: () => T | undefined | false, what: string, patience = PATIENCE_MS): Promise<T> {
  for (const end = Date.now() + patience; Date.now() < end; await wait(50)) {
    const found = find()
    if (found) return found
  }
  throw new Error(`${what} never came. On the screen: ${visibleTexts().join(' | ')}`)
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

afterAll(() => {
  phone.root.unmount()
  expect(phone.errors).toEqual([])
})
