const { Platform } = require('react-native')
const { applyStyle } = require('./styles.cjs')
const { isTextView, linesOf, paragraphOf } = require('./texts.cjs')

const { yoga } = engines
const { Config, Node } = yoga
const config = Config.create()
config.setErrata(yoga.ERRATA_ALL) // as `YogaLayoutableShadowNode.cpp`

const RELAYOUT_MS = 200
const WINDOWS = ['ModalHostView', 'RCTModalHostView', 'RNSFullWindowOverlay']

/** Modals and overlays have the size of the window, wherever they are rendered. */
exports.isWindow = ({ type }) => WINDOWS.includes(type)

/** Returns the children of a view. Those of a stack of screens begin with its uppermost opaque screen. */
exports.uncoveredChildren = ({ type, children }) => {
  const views = children.filter((child) => typeof child !== 'string')
  if (type !== 'RNSScreenStack') return views
  const opaqueScreen = views.findLastIndex(({ props }) => props.stackPresentation !== 'transparentModal')
  return views.slice(Math.max(opaqueScreen, 0))
}

/** Sizes, paddings, and positions relative to the parent, by view. */
const frames = new WeakMap()
exports.frameOf = (view) => frames.get(view)

/** Lays out all views with Yoga, React Native's layout engine. */
exports.updateLayout = () => {
  if (!phone.root) return
  const { width, height, scale } = phone.screen
  config.setPointScaleFactor(scale)
  const nodes = new Map()
  phone.windows = [phone.root.container]
  createNode(phone.root.container, nodes, phone.windows)
  for (const node of nodes.values()) if (!node.getParent()) node.calculateLayout(width, height)
  for (const [view, node] of nodes) frames.set(view, readFrame(node))
  for (const node of nodes.values()) node.free()
}

/** Creates the Yoga nodes of a view and of all views in it. Adds open modals to `windows`. */
function createNode(view, nodes, windows) {
  const node = Node.create(config)
  nodes.set(view, node)
  applyStyle(node, view)
  if (isTextView(view)) {
    node.setMeasureFunc((...limits) => measureText(view, ...limits))
    return node
  }
  if (view.type.startsWith('RNSVG')) return node
  // Android closes the modals of a covered screen until it appears again (`ScreenStack.kt`, `ReactModalHostView.kt`).
  const shownChildren = Platform.OS === 'android' ? exports.uncoveredChildren(view) : view.children
  for (const child of view.children) {
    if (typeof child === 'string') continue
    const childWindows = shownChildren.includes(child) ? windows : []
    const isWindow = exports.isWindow(child)
    if (isWindow && child.props.visible !== false) childWindows.push(child)
    const childNode = createNode(child, nodes, childWindows)
    if (!isWindow) node.insertChild(childNode, node.getChildCount())
  }
  return node
}

function measureText(view, width, widthMode, height, heightMode) {
  const [maxWidth, maxHeight] = [width, height].map((limit) => (Number.isNaN(limit) ? Infinity : limit))
  const text = paragraphOf(view, maxWidth, maxHeight)
  const textWidth = text.getNumberOfLines() > 1 ? text.getLongestLine() + 1 : text.getMaxIntrinsicWidth()
  return {
    width: widthMode === yoga.MEASURE_MODE_EXACTLY ? width : Math.min(textWidth, maxWidth),
    height: heightMode === yoga.MEASURE_MODE_EXACTLY ? height : Math.min(text.getHeight(), maxHeight),
  }
}

function readFrame(node) {
  const { left: x, top: y, width, height } = node.getComputedLayout()
  const [paddingLeft, paddingTop, paddingRight] = [yoga.EDGE_LEFT, yoga.EDGE_TOP, yoga.EDGE_RIGHT].map((edge) =>
    node.getComputedPadding(edge),
  )
  return { x, y, width, height, paddingLeft, paddingTop, paddingRight }
}

/** The mounted components of `views.cjs`, by view. They receive the layout events. */
const components = new Map()
exports.connect = (view, component) => components.set(view, component)
exports.disconnect = (view) => components.delete(view)
exports.componentOf = (view) => components.get(view)

exports.textLinesOf = (view) => {
  const { width, height, paddingLeft, paddingRight } = frames.get(view)
  return linesOf(view, width - paddingLeft - paddingRight, height)
}

let isScheduled = false

/** Lays out all views after React has mounted them, as native code does. Then reports the changes. */
exports.scheduleLayout = () => {
  if (isScheduled) return
  isScheduled = true
  setTimeout(() => {
    isScheduled = false
    exports.updateLayout()
    for (const [view, component] of components) component.reportFrame(frames.get(view))
  })
}
setInterval(exports.scheduleLayout, RELAYOUT_MS) // animated styles change the layout without React
