const { Platform } = require('react-native')
const { setStyle } = require('./styles.cjs')
const { linesOf, paragraphOf, styleOf } = require('./texts.cjs')

const { Config, Node, ...yoga } = engines.yoga
const config = Config.create()
config.setErrata(yoga.ERRATA_ALL) // as `YogaLayoutableShadowNode.cpp`
const TEXT = /^RCTText$|TextInput/

/** Styles that native code adds to a view, or sizes that it measures. */
const nativeStyles = {
  KeyboardProvider: () => ({ flex: 1 }),
  /** `edges` has `off` for the sides without padding. */
  RNCSafeAreaView: ({ edges }) =>
    Object.fromEntries(
      ['Top', 'Right', 'Bottom', 'Left'].map((side) => {
        const name = side.toLowerCase()
        return [`padding${side}`, edges?.[name] === 'off' ? 0 : phone.screen.insets[name]]
      }),
    ),
  RNSScreenStackHeaderConfig: () => ({ display: 'none' }),
  RCTSwitch: () => ({ width: 51, height: 31 }),
  AndroidSwitch: () => ({ width: 47, height: 27 }),
  /** Android's own text field has a padding, which the app's replaces (`AndroidTextInputComponentDescriptor.h`). */
  AndroidTextInput: (_, style) =>
    Object.keys(style).some((name) => name.startsWith('padding'))
      ? {}
      : { paddingHorizontal: 4, paddingTop: 10, paddingBottom: 11 },
}

/** Modals and overlays have the size of the window, wherever they are rendered. */
exports.isWindow = ({ type }) =>
  type === 'ModalHostView' || type === 'RCTModalHostView' || type === 'RNSFullWindowOverlay'

/** The components behind the host views, which receive events. */
const components = new Map()
const frames = new WeakMap()
exports.frameOf = (view) => frames.get(view)

function measure(view, width, widthMode, height, heightMode) {
  const [maxWidth, maxHeight] = [width, height].map((size) => (Number.isNaN(size) ? Infinity : size))
  const text = paragraphOf(view, maxWidth, maxHeight)
  const ownWidth = text.getNumberOfLines() > 1 ? text.getLongestLine() + 1 : text.getMaxIntrinsicWidth()
  return {
    width: widthMode === yoga.MEASURE_MODE_EXACTLY ? width : Math.min(Math.max(ownWidth, 0), maxWidth),
    height: heightMode === yoga.MEASURE_MODE_EXACTLY ? height : Math.min(text.getHeight(), maxHeight),
  }
}

/** Leaves out the screens of a stack that lie below its uppermost opaque screen. */
exports.uncoveredChildren = ({ type, children }) => {
  const views = children.filter((child) => typeof child !== 'string')
  if (type !== 'RNSScreenStack') return views
  const opaque = views.findLastIndex(({ props }) => props.stackPresentation !== 'transparentModal')
  return views.slice(Math.max(opaque, 0))
}

/** Creates the Yoga nodes of a view and all views in it. Adds the views of open modals to `windows`. */
function createNode(view, nodes, windows) {
  const { type, props, children } = view
  const node = Node.create(config)
  nodes.set(view, node)
  const style = styleOf(view)
  setStyle(node, { ...nativeStyles[type]?.(props, style), ...style })
  if (TEXT.test(type)) node.setMeasureFunc((...limits) => measure(view, ...limits))
  else if (!/^RNSVG/.test(type)) {
    // Android closes the modals of a covered screen until it appears again (`ScreenStack.kt`, `ReactModalHostView.kt`).
    const uncovered = Platform.OS === 'android' ? exports.uncoveredChildren(view) : children
    for (const child of children) {
      if (typeof child === 'string') continue
      const childWindows = uncovered.includes(child) ? windows : []
      if (exports.isWindow(child) && child.props.visible !== false) childWindows.push(child)
      const childNode = createNode(child, nodes, childWindows)
      if (!exports.isWindow(child)) node.insertChild(childNode, node.getChildCount())
    }
  }
  return node
}

/** Lays out all views. */
exports.updateLayout = () => {
  if (!phone.root) return
  const { width, height, scale } = phone.screen
  config.setPointScaleFactor(scale)
  const nodes = new Map()
  phone.windows = [phone.root.container]
  createNode(phone.root.container, nodes, phone.windows)
  for (const node of nodes.values()) if (!node.getParent()) node.calculateLayout(width, height)
  for (const [view, node] of nodes) {
    const { left: x, top: y, ...size } = node.getComputedLayout()
    const [paddingLeft, paddingTop, paddingRight] = [yoga.EDGE_LEFT, yoga.EDGE_TOP, yoga.EDGE_RIGHT].map((edge) =>
      node.getComputedPadding(edge),
    )
    frames.set(view, { ...size, x, y, paddingLeft, paddingTop, paddingRight })
  }
  for (const node of nodes.values()) node.free()
}

let isScheduled = false
/** Native code lays out views after React has mounted them, and then reports what has changed. */
exports.scheduleLayout = () => {
  if (isScheduled) return
  isScheduled = true
  setTimeout(() => {
    isScheduled = false
    exports.updateLayout()
    for (const [view, component] of components) component.reportFrame(frames.get(view))
  })
}
// Animated styles change the layout without React.
setInterval(exports.scheduleLayout, 200)

exports.connect = (view, component) => components.set(view, component)
exports.componentOf = (view) => components.get(view)
exports.disconnect = (view) => components.delete(view)
exports.textLinesOf = (view, frame) =>
  linesOf(view, paragraphOf(view, frame.width - frame.paddingLeft - frame.paddingRight))
