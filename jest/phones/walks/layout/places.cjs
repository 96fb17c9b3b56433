const { propsOf, styleOf } = require('./texts.cjs')
const { componentOf, frameOf, isWindow, uncoveredChildren, updateLayout } = require('./layout.cjs')

const { Matrix } = engines.canvasKit
const scrollOffsets = new WeakMap()
exports.styleOf = styleOf
exports.uncoveredChildren = uncoveredChildren
exports.scrollTo = (view, offset) => scrollOffsets.set(view, offset)
exports.scrollOffsetOf = (view) => scrollOffsets.get(view) ?? { x: 0, y: 0 }

const ORIGINS = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 }
const toLength = (value, size) =>
  typeof value === 'string' && value.endsWith('%') ? (Number.parseFloat(value) / 100) * size : Number(value)
const toRadians = (angle) => Number.parseFloat(angle) * (/deg/.test(angle) ? Math.PI / 180 : 1) || 0

function originOf({ transformOrigin }, { width, height }) {
  if (Array.isArray(transformOrigin)) return [toLength(transformOrigin[0], width), toLength(transformOrigin[1], height)]
  const words = String(transformOrigin ?? 'center').split(' ')
  const horizontal = words.find((word) => /left|right/.test(word)) ?? 'center'
  const vertical = words.find((word) => /top|bottom/.test(word)) ?? 'center'
  return [ORIGINS[horizontal] * width, ORIGINS[vertical] * height]
}

/** Returns the matrix from the coordinates of a view to those of its parent. */
exports.matrixOf = (view) => {
  const frame = frameOf(view)
  const style = styleOf(view)
  const scroll = view.parent ? exports.scrollOffsetOf(view.parent) : { x: 0, y: 0 }
  const matrix = Matrix.translated(frame.x - scroll.x, frame.y - scroll.y)
  if (!Array.isArray(style.transform)) return matrix
  const origin = originOf(style, frame)
  const steps = style.transform.flatMap(Object.entries).map(([name, value]) => {
    if (name === 'translateX') return Matrix.translated(toLength(value, frame.width), 0)
    if (name === 'translateY') return Matrix.translated(0, toLength(value, frame.height))
    if (name === 'scale') return Matrix.scaled(value, value)
    if (name === 'scaleX') return Matrix.scaled(value, 1)
    if (name === 'scaleY') return Matrix.scaled(1, value)
    return /^rotateZ?$/.test(name) ? Matrix.rotated(toRadians(value)) : Matrix.identity()
  })
  return Matrix.multiply(matrix, Matrix.translated(...origin), ...steps, Matrix.translated(-origin[0], -origin[1]))
}

/** Returns where a view is in the window. */
exports.placeOf = (view) => {
  const frame = frameOf(view)
  if (!frame) return { x: 0, y: 0, width: 0, height: 0 }
  let matrix = Matrix.identity()
  for (let at = view; at && frameOf(at) && !phone.windows.includes(at); at = at.parent)
    matrix = Matrix.multiply(exports.matrixOf(at), matrix)
  const points = Matrix.mapPoints(matrix, [0, 0, frame.width, 0, 0, frame.height, frame.width, frame.height])
  const [xs, ys] = [0, 1].map((odd) => points.filter((_, at) => at % 2 === odd))
  const [x, y] = [Math.min(...xs), Math.min(...ys)]
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y }
}

/** Returns the children in the order in which they are drawn. */
exports.drawnChildren = (view) =>
  view.children
    .filter((child) => typeof child !== 'string' && frameOf(child) && !isWindow(child))
    .map((child) => ({ child, zIndex: styleOf(child).zIndex ?? 0 }))
    .sort((a, b) => a.zIndex - b.zIndex)
    .map(({ child }) => child)

/** Returns the uppermost view that receives a touch at this point of the window. */
exports.viewAt = (x, y) => {
  for (const window of [...phone.windows].reverse()) {
    const view = hit(window, x, y)
    if (view) return view
  }
}

function hit(view, x, y) {
  const { width, height } = frameOf(view)
  const style = styleOf(view)
  const pointerEvents = propsOf(view).pointerEvents ?? style.pointerEvents ?? 'auto'
  if (pointerEvents === 'none' || style.display === 'none' || style.opacity === 0) return
  const isInside = x >= 0 && y >= 0 && x <= width && y <= height
  if (!isInside && (style.overflow === 'hidden' || style.overflow === 'scroll')) return
  if (pointerEvents !== 'box-only')
    for (const child of exports.drawnChildren(view).reverse()) {
      const inverse = Matrix.invert(exports.matrixOf(child))
      const result = inverse && hit(child, ...Matrix.mapPoints(inverse, [x, y]))
      if (result) return result
    }
  return isInside && pointerEvents !== 'box-none' && style.display !== 'contents' ? view : undefined
}

exports.focus = (field) => componentOf(field).focus()
exports.blur = (field) => componentOf(field)?.blur()

const parentsOf = (view) => (view ? [view, ...parentsOf(view.parent)] : [])

/** Scrolls until the view is in the middle of its scroll view, unless a finger can touch it already. */
exports.scrollToView = (view) => {
  if (!exports.obstacleOf(view)) return
  for (const list of parentsOf(view.parent).filter(({ type }) => /ScrollView$/.test(type))) {
    const [target, area, offset] = [exports.placeOf(view), exports.placeOf(list), exports.scrollOffsetOf(list)]
    const distance = target.y + target.height / 2 - (area.y + area.height / 2)
    componentOf(list).scroll(offset.x, offset.y + distance)
  }
}

/** Controls that lack the room for their content are smaller than this. */
const MIN_CONTROL_SIZE = 16

/** Returns what keeps a finger from touching the middle of a view. */
exports.obstacleOf = (view) => {
  updateLayout()
  view = parentsOf(view).find(frameOf) // texts inside other texts have no frame
  const place = exports.placeOf(view)
  const [x, y] = [place.x + place.width / 2, place.y + place.height / 2]
  const { width, height, keyboardHeight } = phone.screen
  if (x < 0 || y < 0 || x > width || y > height) return `outside the window, at ${Math.round(x)}, ${Math.round(y)}`
  if (Math.min(place.width, place.height) < MIN_CONTROL_SIZE)
    return `too small, with ${Math.round(place.width)} × ${Math.round(place.height)} points`
  if (phone.isKeyboardOpen && y > height - keyboardHeight) return 'under the keyboard'
  const touched = exports.viewAt(x, y)
  if (!parentsOf(touched).includes(view))
    return `beneath ${touched?.type} ${JSON.stringify(touched?.props.accessibilityLabel ?? '')}`
}
