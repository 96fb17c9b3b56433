const { Component, createContext, createElement } = require('react')
const { Platform } = require('react-native')

const size = { width: 402, height: 874 }
const frame = { x: 0, y: 0, ...size }
const insets = { top: 47, bottom: 34, left: 0, right: 0 }

/**
 * Replaces a native view. Every view has the size of the screen. Native code measures views after React has mounted
 * them, hence the timeouts.
 */
class View extends Component {
  componentDidMount() {
    setTimeout(() => {
      this.props.onLayout?.({ persist() {}, nativeEvent: { layout: frame } })
      this.props.onInsetsChange?.({ nativeEvent: { frame, insets } })
    })
  }
  measure = (callback) => setTimeout(callback, 0, 0, 0, size.width, size.height, 0, 0)
  measureInWindow = (callback) => setTimeout(callback, 0, 0, 0, size.width, size.height)
  measureLayout = (_, callback) => setTimeout(callback, 0, 0, 0, size.width, size.height)
  setNativeProps() {}
  focus() {}
  blur() {}
  render = () => createElement(this.constructor.displayName, this.props)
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
    if (visible && !this.props.visible) setTimeout(() => this.props.onDismiss?.({}), DISMISSAL_MS)
  }
  componentWillUnmount() {
    setTimeout(() => {
      if (this.context.presented === this) this.context.presented = undefined
    }, DISMISSAL_MS)
  }
  render = () =>
    !this.state.isRefused &&
    createElement(PresenterContext, { value: this.ownPresenter }, createElement('ModalHostView', this.props))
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
    if (!this.isModal) return
    this.context.isScreenLeaving = true
    setTimeout(() => {
      this.context.isScreenLeaving = false
    }, SLIDE_MS)
  }
  render = () => {
    if (this.state.isWaiting) return null
    const screen = createElement('RNSScreen', this.props)
    return this.isModal ? createElement(PresenterContext, { value: this.ownPresenter }, screen) : screen
  }
}

const specialViews = { ModalHostView, RCTModalHostView: ModalHostView, RNSScreen, RNSModalScreen: RNSScreen }

/** Returns the component that replaces the native view `name`. */
exports.nativeView = (name) =>
  class extends (specialViews[name] ?? View) {
    static displayName = name
  }
