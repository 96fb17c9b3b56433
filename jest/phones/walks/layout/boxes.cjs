/**
 * Paints the box of a view on a CanvasKit canvas, from the shadow at the back to the borders in
 * front. The outline is computed once and shared by these steps as twelve numbers: four edges,
 * then two radii for each corner. Coordinates start at the view's own corner, so the canvas must
 * already be moved there.
 */
const { createPaint, createStroke, isVisibleColor, toColor } = require('./paints.cjs')

const { BlurStyle, MaskFilter, Shader, TileMode } = engines.canvasKit

/** Returns a view's rectangle with its rounded corners, as CanvasKit expects it. */
exports.outlineOf = ({ width, height }, style, { borderRadii } = {}) => {
  const toRadius = (value = 0) => {
    // Percentages refer to the width: `50%` of a view 40 points wide is 20. The limit below turns
    // a radius of 999 on a view of 100 by 40 into 20.
    const radius = typeof value === 'string' ? (Number.parseFloat(value) / 100) * width : value
    return Math.min(radius, width / 2, height / 2)
  }
  const corners = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].flatMap((corner) => {
    const radius = toRadius(style[`border${corner}Radius`] ?? style.borderRadius)
    return [radius, radius]
  })
  return Float32Array.of(0, 0, width, height, ...(borderRadii?.map(toRadius) ?? corners))
}

/** Draws the shadow, background, gradient and borders of a view. */
exports.drawBox = (canvas, view, frame, style) => {
  const outline = exports.outlineOf(frame, style, view.props)
  if (style.boxShadow) drawShadow(canvas, outline, style.boxShadow)
  if (isVisibleColor(style.backgroundColor)) canvas.drawRRect(outline, createPaint(style.backgroundColor))
  if (/LinearGradient/.test(view.type)) drawGradient(canvas, outline, frame, view.props)
  drawBorders(canvas, outline, frame, style)
}

/** Draws a shadow such as `0px 4px 12px rgba(0, 0, 0, 0.2)`. */
function drawShadow(canvas, outline, boxShadow) {
  // The example above gives 4, 12 and the color. Text that does not match leaves the color
  // undefined, so nothing is drawn.
  const [, y, blur, color] = boxShadow.match(/^\S+ (\S+)px (\S+)px (?:\S+px )?(.+)$/) ?? []
  if (!isVisibleColor(color)) return
  const paint = createPaint(color)
  // The filter takes a standard deviation, which is half the blur radius: 12 becomes 6.
  paint.setMaskFilter(MaskFilter.MakeBlur(BlurStyle.Normal, blur / 2, true))
  const [left, top, right, bottom, ...radii] = outline
  canvas.drawRRect(Float32Array.of(left, top + Number(y), right, bottom + Number(y), ...radii), paint)
}

function drawGradient(canvas, outline, { width, height }, props) {
  const { colors, locations = null, startPoint = [0.5, 0], endPoint = [0.5, 1] } = props
  const [start, end] = [startPoint, endPoint].map(([x, y]) => [x * width, y * height])
  // Flattens the colors to four numbers each, so two colors give eight.
  const shades = engines.Float32Array.from(colors.flatMap((color) => [...toColor(color)]))
  const paint = createPaint('black')
  paint.setShader(Shader.MakeLinearGradient(start, end, shades, locations, TileMode.Clamp))
  canvas.drawRRect(outline, paint)
}

function drawBorders(canvas, outline, { width, height }, style) {
  const { borderColor = 'black', borderWidth = 0, borderTopWidth = 0, borderBottomWidth = 0 } = style
  if (borderWidth && isVisibleColor(borderColor)) {
    const [left, top, right, bottom, ...radii] = outline
    const inset = borderWidth / 2 // strokes are centered on their path
    const path = Float32Array.of(left + inset, top + inset, right - inset, bottom - inset, ...radii)
    canvas.drawRRect(path, createStroke(borderColor, borderWidth))
  }
  // A side without its own color takes the general one.
  const { borderTopColor = borderColor, borderBottomColor = borderColor } = style
  if (borderTopWidth) canvas.drawRect([0, 0, width, borderTopWidth], createPaint(borderTopColor))
  if (borderBottomWidth) {
    canvas.drawRect([0, height - borderBottomWidth, width, height], createPaint(borderBottomColor))
  }
}
