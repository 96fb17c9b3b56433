/**
 * Fits an SVG's view box into its frame, then walks the tree of shapes and paints them on a
 * CanvasKit canvas. Brushes pass from parent to child, starting with a black fill, while a path
 * comes from the shape's own props. A shape is painted before its children, so they lie on top of
 * it.
 */
const { createPaint, createStroke } = require('./paints.cjs')

const { Path, PathBuilder, RRectXY } = engines.canvasKit
const INVISIBLE = /^RNSVG(Mask|Defs|ClipPath)$/

/** Draws the paths, circles and rectangles of an `<Svg>`. */
exports.drawSvg = (canvas, { props, children }, { width, height }) => {
  const { minX = 0, minY = 0, vbWidth = width, vbHeight = height } = props
  // The smaller ratio keeps the proportions: a 24 × 24 view box in a 48 × 96 frame gets scale 2
  // and moves down by 24.
  const scale = Math.min(width / vbWidth, height / vbHeight)
  canvas.translate((width - vbWidth * scale) / 2, (height - vbHeight * scale) / 2)
  canvas.scale(scale, scale)
  canvas.translate(-minX, -minY)
  for (const child of children) drawShape(canvas, child, { fill: 'black' })
}

function drawShape(canvas, shape, inheritedBrushes) {
  const { type, props, children } = shape
  if (INVISIBLE.test(type) || props.opacity === 0) return
  // `propList` names the props that the shape does not inherit.
  const ownBrushes = Object.fromEntries((props.propList ?? []).map((name) => [name, toBrush(props[name], props.color)]))
  // A listed fill of null replaces the inherited one, so the shape stays unfilled.
  const brushes = { ...inheritedBrushes, ...ownBrushes }
  const path = pathOf(shape)
  if (path && brushes.fill != null) canvas.drawPath(path, createPaint(brushes.fill))
  if (path && brushes.stroke != null) {
    canvas.drawPath(path, createStroke(brushes.stroke, Number.parseFloat(brushes.strokeWidth ?? 1)))
  }
  // Keeps the matrix from reaching the siblings drawn afterwards.
  canvas.save()
  if (props.matrix) {
    const [a, b, c, d, x, y] = props.matrix
    // SVG lists a matrix by columns, CanvasKit by rows.
    canvas.concat([a, c, x, b, d, y, 0, 0, 1])
  }
  for (const child of children) drawShape(canvas, child, brushes)
  canvas.restore()
}

/** A brush is an object with a color, or without one for `currentColor`. */
const toBrush = (brush, currentColor) => (brush && typeof brush === 'object' ? (brush.payload ?? currentColor) : brush)

function pathOf({ type, props }) {
  const read = (name) => Number.parseFloat(props[name] ?? 0)
  if (props.d) return Path.MakeFromSVGString(props.d)
  if (type === 'RNSVGCircle') return new PathBuilder().addCircle(read('cx'), read('cy'), read('r')).detach()
  if (type !== 'RNSVGRect') return
  const [x, y, radius] = [read('x'), read('y'), read('rx')]
  return new PathBuilder().addRRect(RRectXY([x, y, x + read('width'), y + read('height')], radius, radius)).detach()
}
