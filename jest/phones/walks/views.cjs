const { isDeepStrictEqual } = require('node:util')
const { Component, createContext, createElement } = require('react')
const { Platform } = require('react-native')
const { connect, disconnect, frameOf, scheduleLayout, textLinesOf, updateLayout } = require('./layout/layout.cjs')
const { placeOf, scrollTo } = require('./layout/places.cjs')
const { isTextField } = require('./layout/texts.cjs')
const keyboard = require('./layout/keyboard.cjs')

/** Replaces a native view. Native code measures views after React has mounted them, hence the timeouts. */
class View extends Component {
  /** The view in React's tree. */
  host = null
  keepHost = (host) => {
    if (this.host) disconnect(this.host)
    this.host = host
    if (host) connect(host, this)
  }
  componentDidMount() {
    scheduleLayout()
    if (this.props.autoFocus) setTimeout(this.focus)
  }
  componentDidUpdate() {
    scheduleLayout()
  }
  componentWillUnmount() {
    this.blur()
  }
  reportFrame(frame) {
    if (!frame) return
    const { x, y, width, height } = frame
    const layout = { x, y, width, height }
    if (isDeepStrictEqual(layout, this.reportedLayout)) return
    this.reportedLayout = layout
    const { onLayout, onInsetsChange, onTextLayout } = this.props
    const event = { persist() {}, currentTarget: this, target: this }
    onLayout?.({ ...event, nativeEvent: { layout } })
    onInsetsChange?.({ nativeEvent: { frame: layout, insets: phone.screen.insets } })
    onTextLayout?.({ ...event, nativeEvent: { lines: textLinesOf(this.host) } })
  }
  measureNow() {
    updateLayout()
    const { x = 0, y = 0, width = 0, height = 0 } = frameOf(this.host) ?? {}
    return { frame: [x, y, width, height], place: placeOf(this.host) }
  }
  // React Native calls back before these functions return (`UIManagerBinding.cpp`).
  measure = (callback) => {
    const { frame, place } = this.measureNow()
    callback(...frame, place.x, place.y)
  }
  measureInWindow = (callback) => {
    const { x, y, width, height } = this.measureNow().place
    callback(x, y, width, height)
  }
  measureLayout = (relative, callback) => {
    const { x, y, width, height } = this.measureNow().place
    const origin = placeOf(relative.host)
    callback(x - origin.x, y - origin.y, width, height)
  }
  getBoundingClientRect = () => this.measureNow().place
  get offsetWidth() {
    return frameOf(this.host)?.width ?? 0
  }
  get offsetHeight() {
    return frameOf(this.host)?.height ?? 0
  }
  /** Commands of React Native's components to their native views. */
  handleCommand(name, values) {
    if (name === 'focus') this.focus()
    if (name === 'blur') this.blur()
    if (name === 'scrollTo') this.scroll(values[0], values[1])
    if (name === 'scrollToEnd') this.scroll(Infinity, Infinity)
  }
  scroll(x, y) {
    updateLayout()
    const { width, height } = frameOf(this.host)
    const { offset, content } = scrollTo(this.host, { x, y })
    const layoutMeasurement = { width, height }
    const nativeEvent = { contentOffset: offset, contentSize: content, layoutMeasurement, contentInset: {} }
    this.props.onScroll?.({ persist() {}, nativeEvent })
  }
  setNativeProps() {}
  focus = () => {
    if (isTextField(this.host)) keyboard.focus(this)
  }
  blur = () => keyboard.blur(this)
  render = () => createElement(this.constructor.displayName, { ...this.props, ref: this.keepHost })
}

/** The view controller that presents modals on iOS: `{ presented }` is its open modal. */
const PresenterContext = createContext({})
const DISMISSAL_MS = 50 // the app's modals close without an animation

/**
 * iOS presents one modal at a time from the same view controller. React Native marks a second one as presented, so it
 * never appears and its `onShow` is never called (`RCTModalHostViewComponentView.mm`).
 */
class ModalHostView extends View {
  static contextType = PresenterContext
  ownPresenter = {}
  state = { isRefused: false }
  componentDidMount() {
    super.componentDidMount()
    if (Platform.OS === 'ios' && this.context.presented) return this.setState({ isRefused: true })
    this.context.presented = this
    this.props.onShow?.({})
  }
  componentDidUpdate({ visible }) {
    super.componentDidUpdate()
    if (visible && !this.props.visible) setTimeout(() => this.props.onDismiss?.({}), DISMISSAL_MS)
  }
  componentWillUnmount() {
    super.componentWillUnmount()
    setTimeout(() => {
      if (this.context.presented === this) this.context.presented = undefined
    }, DISMISSAL_MS)
  }
  render = () =>
    !this.state.isRefused &&
    createElement(
      PresenterContext,
      { value: this.ownPresenter },
      createElement('ModalHostView', { ...this.props, ref: this.keepHost }),
    )
}

const SLIDE_MS = 500

/**
 * Modals inside a modal screen are presented by that screen, others by the app's root (`RNSScreen.mm`). On iOS, a modal
 * screen closes the open modal without reporting that to React Native, and appears only after the modal screen that it
 * replaces has slid away (`RNSScreenStack.mm`).
 */
class RNSScreen extends View {
  static contextType = PresenterContext
  ownPresenter = {}
  state = { isWaiting: false }
  isModal = this.props.stackPresentation !== 'push'
  componentDidMount() {
    super.componentDidMount()
    if (Platform.OS !== 'ios' || !this.isModal) return
    this.context.presented?.setState({ isRefused: true })
    if (!this.context.isScreenLeaving) return
    this.setState({ isWaiting: true })
    setTimeout(() => this.setState({ isWaiting: false }), SLIDE_MS)
  }
  componentWillUnmount() {
    super.componentWillUnmount()
    if (!this.isModal) return
    this.context.isScreenLeaving = true
    setTimeout(() => {
      this.context.isScreenLeaving = false
    }, SLIDE_MS)
  }
  render = () => {
    if (this.state.isWaiting) return null
    const screen = createElement('RNSScreen', { ...this.props, ref: this.keepHost })
    return this.isModal ? createElement(PresenterContext, { value: this.ownPresenter }, screen) : screen
  }
}

const specialViews = { ModalHostView, RCTModalHostView: ModalHostView, RNSScreen, RNSModalScreen: RNSScreen }

exports.nativeView = (name) =>
  class extends (specialViews[name] ?? View) {
    static displayName = name
  }
