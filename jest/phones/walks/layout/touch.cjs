const { componentOf, frameOf, updateLayout } = require('./layout.cjs')
const { drawnChildren, matrixOf, placeOf, scrollOffsetOf } = require('./places.cjs')
const { propsOf, styleOf } = require('./props.cjs')

const { Matrix } = engines.canvasKit
/** Controls that lack the room for their content are smaller than this. */
const MIN_CONTROL_SIZE = 16

const withParents = (view) => (view ? [view, ...withParents(view.parent)] : [])

exports.focus = (field) => componentOf(field).focus()
exports.blur = (field) => componentOf(field)?.blur()

/** Scrolls until the view is in the middle of its scroll view, unless a finger can touch it already. */
exports.scrollToView = (view) => {
  if (!exports.obstacleOf(view)) return
  for (const list of withParents(view.parent).filter(({ type }) => /ScrollView$/.test(type))) {
    const [target, area, offset] = [placeOf(view), placeOf(list), scrollOffsetOf(list)]
    const distance = target.y + target.height / 2 - (area.y + area.height / 2)
    componentOf(list).scroll(offset.x, offset.y + distance)
  }
}

exports.middleOf = (view) => {
  const { x, y, width, height } = placeOf(view)
  return [x + width / 2, y + height / 2]
}

exports.touchedViewAt = (x, y) => {
  updateLayout()
  return phone.windows.map((window) => findTouchedView(window, x, y)).findLast(Boolean)
}

/** Returns what keeps a finger from touching the middle of a view. */
exports.obstacleOf = (view) => {
  updateLayout()
  const target = withParents(view).find(frameOf) // a text inside another text has no frame
  const place = placeOf(target)
  const [x, y] = exports.middleOf(target)
  const { width, height, keyboardHeight } = phone.screen
  if (x < 0 || y < 0 || x > width || y > height) return `outside the window, at ${Math.round(x)}, ${Math.round(y)}`
  if (Math.min(place.width, place.height) < MIN_CONTROL_SIZE) {
    return `too small, with ${Math.round(place.width)} × ${Math.round(place.height)} points`
  }
  if (phone.isKeyboardOpen && y > height - keyboardHeight) return 'under the keyboard'
  const touchedView = exports.touchedViewAt(x, y)
  if (withParents(touchedView).includes(target)) return
  return `beneath ${touchedView?.type} "${touchedView?.props.accessibilityLabel ?? ''}"`
}

/** Returns the uppermost view in `view` that receives a touch at this point. */
function findTouchedView(view, x, y) {
  const { width, height } = frameOf(view)
  const style = styleOf(view)
  const pointerEvents = propsOf(view).pointerEvents ?? style.pointerEvents
  if (pointerEvents === 'none' || style.display === 'none' || style.opacity === 0) return
  const isInside = x >= 0 && y >= 0 && x <= width && y <= height
  if (!isInside && /hidden|scroll/.test(style.overflow)) return
  if (pointerEvents !== 'box-only') {
    for (const child of drawnChildren(view).reverse()) {
      const inverse = Matrix.invert(matrixOf(child))
      const touchedView = inverse && findTouchedView(child, ...Matrix.mapPoints(inverse, [x, y]))
      if (touchedView) return touchedView
    }
  }
  if (isInside && pointerEvents !== 'box-none' && style.display !== 'contents') return view
}
