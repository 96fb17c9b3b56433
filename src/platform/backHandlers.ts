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
  const stopListening = Platform.OS === 'android' ? listenToAndroid(handler) : undefined
  return () => {
    handlers = handlers.filter((other) => other !== handler)
    stopListening?.()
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
let lastPress = { timeStamp: Number.NEGATIVE_INFINITY, isQuick: false }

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

/**
 * Android calls the newest listener first, and the next one only if that returns false. The router's listener is the
 * oldest.
 */
function listenToAndroid({ onPress, isInFront }: Handler) {
  const listener = BackHandler.addEventListener('hardwareBackPress', ({ timeStamp }) => {
    const isNewPress = timeStamp !== lastPress.timeStamp
    if (isNewPress) lastPress = { timeStamp, isQuick: timeStamp < lastPress.timeStamp + QUICK_PRESS_MS }
    if (!isInFront()) return false
    if (!lastPress.isQuick) onPress()
    return true
  })
  return listener.remove
}
