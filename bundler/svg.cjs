const { createElement, forwardRef } = require('react')
const { unstable_createElement } = require('react-native')

/** Creates the component of an SVG element, such as `Path` for `<path>`. Only animated properties need conversion. */
const createComponent = (name) =>
  forwardRef((props, ref) =>
    createElement(name[0].toLowerCase() + name.slice(1), {
      ...props,
      ref: (element) => {
        if (element) element.setNativeProps = ({ style }) => setAttributes(element, style)
        if (typeof ref === 'function') ref(element)
        else if (ref) ref.current = element
      },
    }),
  )

function setAttributes(element, changes = {}) {
  for (const [name, value] of Object.entries(changes))
    element.setAttribute(
      name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`),
      value,
    )
}

const components = { __esModule: true, default: (props) => unstable_createElement('svg', props) }

// Replaces `react-native-svg` in the browser, which can draw SVG itself. Creates each component at its first use.
module.exports = new Proxy(components, {
  get(_, name) {
    components[name] ??= createComponent(name)
    return components[name]
  },
})
