const { View } = require('react-native')

/**
 * Replaces React Native's `Animated` in the browser, as far as the router uses it. The app animates with Reanimated.
 */
class Value {
  setValue() {}
}
exports.default = { Value, View, Text: View, createAnimatedComponent: (Component) => Component }
exports.__esModule = true
