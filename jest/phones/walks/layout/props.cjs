/** Reanimated keeps finished animations where their last value is expected. */
function readAnimatedValue(value) {
  if (Array.isArray(value)) return value.map(readAnimatedValue)
  if (!value || typeof value !== 'object') return value
  if ('current' in value && 'finished' in value) return value.current
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, readAnimatedValue(part)]))
}

/** Returns the style of a view, including the values that Reanimated has computed. */
exports.styleOf = ({ props }) =>
  Object.assign({}, ...[props.style].flat(Infinity), readAnimatedValue(props.jestAnimatedStyle?.value))

/** Returns the props of a view, including those that Reanimated has computed. */
exports.propsOf = ({ props }) => ({ ...props, ...readAnimatedValue(props.jestAnimatedProps?.value) })
