/**
 * Simulates the keyboard, which follows the focus: the first focused field opens it, moving to
 * another field keeps it open, and blurring the focused one closes it.
 */
const { DeviceEventEmitter, Platform } = require('react-native')

const ANIMATION_MS = 250

/** The component of the text field that has the focus. */
let focusedField

/** Moves the focus to a text field, which opens the keyboard. */
exports.focus = (field) => {
  if (focusedField === field) return
  const previousField = focusedField
  // Set before the handlers run, so a `blur` of the previous field from within them returns early
  // and leaves the keyboard open.
  focusedField = field
  previousField?.props.onBlur?.({ nativeEvent: {} })
  field.props.onFocus?.({ nativeEvent: {} })
  if (!phone.isKeyboardOpen) setOpen(true)
}

exports.blur = (field) => {
  if (focusedField !== field) return
  focusedField = undefined
  field.props.onBlur?.({ nativeEvent: {} })
  setOpen(false)
}

function setOpen(isOpen) {
  phone.isKeyboardOpen = isOpen
  const { width, height, keyboardHeight } = phone.screen
  // On a phone 852 points high with a keyboard of 336, this is 516 or 852.
  const screenY = isOpen ? height - keyboardHeight : height
  const event = {
    duration: ANIMATION_MS,
    easing: 'keyboard',
    endCoordinates: { screenX: 0, screenY, width, height: keyboardHeight },
  }
  const name = isOpen ? 'Show' : 'Hide'
  if (Platform.OS === 'ios') DeviceEventEmitter.emit(`keyboardWill${name}`, event)
  DeviceEventEmitter.emit(`keyboardDid${name}`, event)
}
