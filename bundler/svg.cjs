const { createElement, forwardRef } = require('react')
const { unstable_createElement } = require('react-native')

// Replaces `react-native-svg` in the browser, which can draw SVG itself. Only animated properties need conversion.
exports.default = (props) => unstable_createElement('svg', props)
for (const name of ['Circle', 'ClipPath', 'Defs', 'Ellipse', 'G', 'Line', 'LinearGradient', 'Path', 'Rect', 'Stop']) {
  const tag = name[0].toLowerCase() + name.slice(1)
  exports[name] = forwardRef((props, ref) =>
    createElement(tag, {
      ...props,
      ref: (element) => {
        if (element) element.setNativeProps = ({ style }) => setAttributes(element, style)
        if (typeof ref === 'function') ref(element)
        else if (ref) ref.current = element
      },
    }),
  )
}
exports.__esModule = true

function setAttributes(element, changes = {}) {
  for (const [name, value] of Object.entries(changes))
    element.setAttribute(
      name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`),
      value,
    )
}
