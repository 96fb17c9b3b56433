import { BackHandler, Platform } from 'react-native'

type Handler = {
  onPress: () => void
  /** Returns false while another screen covers the handler's screen. */
  isInFront: () => boolean
}

let handlers: Handler[] = []

/** Makes the back button of Android or the browser call `onPress`. Returns a function that ends this. */
export function addBackHandler(handler: Handler) {
  handlers.push(handler)
  if (Platform.OS === 'android') listenToAndroid()
  return () => {
    handlers = handlers.filter((other) => other !== handler)
  }
}

/**
 * Calls the newest handler, as the back button would. `BottomSheet` uses this to close a sheet together with its
 * screen.
 */
export const pressBack = () => handlers.findLast(({ isInFront }) => isInFront())?.onPress()

/** Returns whether a sheet, a conversation or another page of the home is open, which the back button would close. */
export const canPressBack = () => handlers.some(({ isInFront }) => isInFront())

/**
 * The second of two presses within this time is ignored. If the first one closed a transcript, the second would end the
 * talk.
 */
export const QUICK_PRESS_MS = 300
let lastPressAt = Number.NEGATIVE_INFINITY
let lastModalPressAt = Number.NEGATIVE_INFINITY

/**
 * Calls `onBack` for a press of the back button while a modal is open, unless it is the second of two quick presses.
 * Android sends such a press only to the modal, and without a time stamp.
 */
export function handleBackInModal(onBack: () => void) {
  const isQuick = Date.now() < lastModalPressAt + QUICK_PRESS_MS
  lastModalPressAt = Date.now()
  if (!isQuick) onBack()
}

let stopListening = () => {}

/** Android calls the newest listener first. So this listens again for each handler, to be called before the router. */
function listenToAndroid() {
  stopListening()
  stopListening = BackHandler.addEventListener('hardwareBackPress', handleAndroidPress).remove
}

/** Returns false if no handler is in front, so that the router goes back. */
function handleAndroidPress({ timeStamp }: { timeStamp: number }) {
  const isQuick = timeStamp < lastPressAt + QUICK_PRESS_MS
  lastPressAt = timeStamp
  if (!canPressBack()) return false
  if (!isQuick) pressBack()
  return true
}
