const { frameOf, isWindow } = require('./layout.cjs')
const { styleOf } = require('./props.cjs')

const { Matrix } = engines.canvasKit

/** Returns where a view is in its window. */
exports.placeOf = (view) => {
  const { width, height } = frameOf(view) ?? { width: 0, height: 0 }
  let matrix = Matrix.identity()
  for (let at = view; at && frameOf(at) && !phone.windows.includes(at); at = at.parent) {
    matrix = Matrix.multiply(exports.matrixOf(at), matrix)
  }
  const corners = Matrix.mapPoints(matrix, [0, 0, width, 0, 0, height, width, height])
  const [xs, ys] = [0, 1].map((axis) => corners.filter((_, index) => index % 2 === axis))
  const [x, y] = [Math.min(...xs), Math.min(...ys)]
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y }
}

/** Returns the matrix from the coordinates of a view to those of its parent. */
exports.matrixOf = (view) => {
  const frame = frameOf(view)
  const style = styleOf(view)
  const scroll = exports.scrollOffsetOf(view.parent)
  const position = Matrix.translated(frame.x - scroll.x, frame.y - scroll.y)
  if (!Array.isArray(style.transform)) return position
  const [x, y] = originOf(style, frame)
  const steps = style.transform.flatMap(Object.entries).map(([name, value]) => toMatrix(name, value, frame))
  return Matrix.multiply(position, Matrix.translated(x, y), ...steps, Matrix.translated(-x, -y))
}

function toMatrix(name, value, { width, height }) {
  if (name === 'translateX') return Matrix.translated(toLength(value, width), 0)
  if (name === 'translateY') return Matrix.translated(0, toLength(value, height))
  if (name === 'scale') return Matrix.scaled(value, value)
  if (name === 'scaleX') return Matrix.scaled(value, 1)
  if (name === 'scaleY') return Matrix.scaled(1, value)
  return /^rotateZ?$/.test(name) ? Matrix.rotated(toRadians(value)) : Matrix.identity()
}
const toLength = (value, size) => (String(value).endsWith('%') ? (Number.parseFloat(value) / 100) * size : value)
const toRadians = (angle) => Number.parseFloat(angle) * (/deg/.test(angle) ? Math.PI / 180 : 1)

const ORIGINS = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 }

/** Returns the point around which a view is rotated and scaled, normally its center. */
function originOf({ transformOrigin = 'center' }, { width, height }) {
  if (Array.isArray(transformOrigin)) {
    return [toLength(transformOrigin[0], width), toLength(transformOrigin[1], height)]
  }
  const words = transformOrigin.split(' ')
  const horizontal = words.find((word) => /left|right/.test(word)) ?? 'center'
  const vertical = words.find((word) => /top|bottom/.test(word)) ?? 'center'
  return [ORIGINS[horizontal] * width, ORIGINS[vertical] * height]
}

const scrollOffsets = new WeakMap()

/** Scrolls a scroll view, but not beyond its content. Returns the new offset and the size of the content. */
exports.scrollTo = (list, { x, y }) => {
  const { width, height } = frameOf(list)
  const content = frameOf(list.children.find(({ type }) => /Content|View/.test(type)))
  const limit = (offset, max) => Math.max(0, Math.min(offset, max))
  const offset = { x: limit(x, content.width - width), y: limit(y, content.height - height) }
  scrollOffsets.set(list, offset)
  return { offset, content }
}

/** Returns how far a view has been scrolled. Scroll views move back when their content gets shorter. */
exports.scrollOffsetOf = (view) => {
  const offset = view && scrollOffsets.get(view)
  return offset ? exports.scrollTo(view, offset).offset : { x: 0, y: 0 }
}

/** Returns the children of a view in the order in which they are drawn. */
exports.drawnChildren = (view) =>
  view.children
    .filter((child) => typeof child !== 'string' && frameOf(child) && !isWindow(child))
    .map((child) => ({ child, zIndex: styleOf(child).zIndex ?? 0 }))
    .sort((a, b) => a.zIndex - b.zIndex)
    .map(({ child }) => child)
