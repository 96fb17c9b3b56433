const { View } = require('react-native')

/** The toolkit's own animations, as far as the router touches them: our screens move with Reanimated. */
class Value {
  setValue() {}
}
exports.default = { Value, View, Text: View, createAnimatedComponent: (Component) => Component }
exports.__esModule = true
