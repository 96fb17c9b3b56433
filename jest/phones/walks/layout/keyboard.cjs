const { DeviceEventEmitter, Platform } = require('react-native')

let field

function report(state) {
  const { width, height, keyboardHeight } = phone.screen
  const screenY = phone.isKeyboardOpen ? height - keyboardHeight : height
  const event = {
    duration: 250,
    easing: 'keyboard',
    endCoordinates: { screenX: 0, screenY, width, height: keyboardHeight },
  }
  if (Platform.OS === 'ios') DeviceEventEmitter.emit(`keyboardWill${state}`, event)
  DeviceEventEmitter.emit(`keyboardDid${state}`, event)
}

/** Moves the focus to a text field, which opens the keyboard. */
exports.open = (view) => {
  if (field === view) return
  const old = field
  field = view
  old?.props.onBlur?.({ nativeEvent: {} })
  view.props.onFocus?.({ nativeEvent: {} })
  if (phone.isKeyboardOpen) return
  phone.isKeyboardOpen = true
  report('Show')
}

exports.close = (view) => {
  if (field !== view) return
  field = undefined
  view.props.onBlur?.({ nativeEvent: {} })
  phone.isKeyboardOpen = false
  report('Hide')
}
