const { mkdirSync, writeFileSync } = require('node:fs')
const { processColor } = require('react-native')
const { frameOf, updateLayout } = require('./layout.cjs')
const { drawnChildren, matrixOf } = require('./places.cjs')
const { paragraphOf, styleOf } = require('./texts.cjs')

const { canvasKit } = engines
const { Path, Shader } = canvasKit

/** Native views receive numbers that `processColor` has already returned. */
const toNumber = (value) => (typeof value === 'number' ? value : (processColor(value) ?? 0))
const toColor = (value) => {
  const color = toNumber(value)
  return canvasKit.Color4f(...[16, 8, 0, 24].map((bits) => ((color >>> bits) & 255) / 255))
}
function paintOf(color, change = () => {}) {
  const paint = new canvasKit.Paint()
  paint.setAntiAlias(true)
  paint.setColor(toColor(color))
  change(paint)
  return paint
}
const isVisible = (color) => color != null && toNumber(color) >>> 24 > 0

function outlineOf({ width, height }, style, { borderRadii } = {}) {
  if (borderRadii)
    return Float32Array.of(0, 0, width, height, ...borderRadii.map((radius) => Math.min(radius, width / 2, height / 2)))
  const corners = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map((corner) => {
    const radius = style[`border${corner}Radius`] ?? style.borderRadius ?? 0
    const length = typeof radius === 'string' ? (Number.parseFloat(radius) / 100) * width : radius
    return Math.min(length, width / 2, height / 2)
  })
  return Float32Array.of(0, 0, width, height, ...corners.flatMap((radius) => [radius, radius]))
}

function drawBox(canvas, view, frame, style) {
  const outline = outlineOf(frame, style, view.props)
  const [, y, blur, color] = String(style.boxShadow ?? '').match(/^\S+ (\S+)px (\S+)px (?:\S+px )?(.+)$/) ?? []
  if (color && isVisible(color)) {
    const shadow = canvasKit.MaskFilter.MakeBlur(canvasKit.BlurStyle.Normal, blur / 2, true)
    const lowered = outline.map((value, at) => (at === 1 || at === 3 ? value + Number(y) : value))
    canvas.drawRRect(
      lowered,
      paintOf(color, (paint) => paint.setMaskFilter(shadow)),
    )
  }
  if (isVisible(style.backgroundColor)) canvas.drawRRect(outline, paintOf(style.backgroundColor))
  if (/LinearGradient/.test(view.type)) {
    const { colors, locations, startPoint = [0.5, 0], endPoint = [0.5, 1] } = view.props
    const [start, end] = [startPoint, endPoint].map(([x, y]) => [x * frame.width, y * frame.height])
    const shades = engines.Float32Array.from(colors.flatMap((color) => [...toColor(color)]))
    const shader = Shader.MakeLinearGradient(start, end, shades, locations ?? null, canvasKit.TileMode.Clamp)
    canvas.drawRRect(
      outline,
      paintOf('black', (paint) => paint.setShader(shader)),
    )
  }
  const borderWidth = style.borderWidth ?? 0
  if (borderWidth && isVisible(style.borderColor ?? 'black')) {
    const inner = outline.map((value, at) => (at < 2 ? borderWidth / 2 : at < 4 ? value - borderWidth / 2 : value))
    canvas.drawRRect(inner, strokeOf(style.borderColor ?? 'black', borderWidth))
  }
  for (const [side, box] of [
    ['Top', [0, 0, frame.width, style.borderTopWidth]],
    ['Bottom', [0, frame.height - style.borderBottomWidth, frame.width, frame.height]],
  ])
    if (style[`border${side}Width`]) canvas.drawRect(box, paintOf(style[`border${side}Color`] ?? style.borderColor))
}

const strokeOf = (color, width) =>
  paintOf(color, (paint) => {
    paint.setStyle(canvasKit.PaintStyle.Stroke)
    paint.setStrokeWidth(width)
  })

function drawSvg(canvas, view, frame) {
  const { minX = 0, minY = 0, vbWidth, vbHeight } = view.props
  const scale = vbWidth ? Math.min(frame.width / vbWidth, frame.height / vbHeight) : 1
  canvas.translate(
    (frame.width - (vbWidth ?? frame.width) * scale) / 2,
    (frame.height - (vbHeight ?? frame.height) * scale) / 2,
  )
  canvas.scale(scale, scale)
  canvas.translate(-minX, -minY)
  for (const child of view.children) drawShape(canvas, child, { fill: 'black' })
}

const brushOf = (brush, color) => (brush && typeof brush === 'object' ? (brush.payload ?? color) : brush)

function drawShape(canvas, { type, props, children }, inherited) {
  if (type === 'RNSVGMask' || type === 'RNSVGDefs' || type === 'RNSVGClipPath' || props.opacity === 0) return
  const own = Object.fromEntries((props.propList ?? []).map((name) => [name, brushOf(props[name], props.color)]))
  const brushes = { ...inherited, ...own }
  const numbers = (...names) => names.map((name) => Number.parseFloat(props[name] ?? 0))
  let path
  if (props.d) path = Path.MakeFromSVGString(props.d)
  else if (type === 'RNSVGCircle') {
    const [x, y, radius] = numbers('cx', 'cy', 'r')
    path = new canvasKit.PathBuilder().addCircle(x, y, radius).detach()
  } else if (type === 'RNSVGRect') {
    const [x, y, width, height, rx] = numbers('x', 'y', 'width', 'height', 'rx')
    path = new canvasKit.PathBuilder().addRRect(canvasKit.RRectXY([x, y, x + width, y + height], rx, rx)).detach()
  }
  if (path && brushes.fill != null) canvas.drawPath(path, paintOf(brushes.fill))
  if (path && brushes.stroke != null)
    canvas.drawPath(path, strokeOf(brushes.stroke, Number.parseFloat(brushes.strokeWidth ?? 1)))
  canvas.save()
  if (props.matrix) {
    const [a, b, c, d, x, y] = props.matrix
    canvas.concat([a, c, x, b, d, y, 0, 0, 1])
  }
  for (const child of children) if (typeof child !== 'string') drawShape(canvas, child, brushes)
  canvas.restore()
}

/** Draws a grey box for what native code would draw. */
function drawNative(canvas, view, { width, height }) {
  const name = view.type === 'RCTImageView' ? 'image' : view.type
  canvas.drawRect([0, 0, width, height], paintOf('rgba(128, 128, 128, 0.25)'))
  drawLabel(canvas, name, 2, 2, 8)
}
function drawLabel(canvas, text, x, y, fontSize, color = 'grey') {
  const style = { color, fontSize, fontFamily: 'Lexend-Regular' }
  canvas.drawParagraph(
    paragraphOf({ type: 'RCTText', props: { style, allowFontScaling: false }, children: [text] }, 300),
    x,
    y,
  )
}

function draw(canvas, view) {
  const frame = frameOf(view)
  const style = styleOf(view)
  if (!frame || style.display === 'none' || style.opacity === 0) return
  canvas.save()
  if (!phone.windows.includes(view)) canvas.concat(matrixOf(view))
  if (style.opacity < 1) canvas.saveLayer(paintOf(`rgba(0, 0, 0, ${style.opacity})`))
  if (style.display !== 'contents') drawBox(canvas, view, frame, style)
  if (style.overflow === 'hidden' || style.overflow === 'scroll')
    canvas.clipRRect(outlineOf(frame, style), canvasKit.ClipOp.Intersect, true)
  if (/^RCTText$|TextInput/.test(view.type)) {
    const width = frame.width - frame.paddingLeft - frame.paddingRight
    const text = paragraphOf(view, width, view.props.adjustsFontSizeToFit ? frame.height : undefined)
    const isInput = /TextInput/.test(view.type) && !view.props.multiline
    const top = isInput ? (frame.height - text.getHeight()) / 2 : frame.paddingTop
    canvas.drawParagraph(text, frame.paddingLeft, top)
  } else if (/^RNSVGSvgView/.test(view.type)) drawSvg(canvas, view, frame)
  else if (/Image|Switch|Indicator|Rive|Picker|Slider/.test(view.type)) drawNative(canvas, view, frame)
  for (const child of drawnChildren(view)) draw(canvas, child)
  if (style.opacity < 1) canvas.restore()
  canvas.restore()
}

function drawSystem(canvas, { width, height, insets, keyboardHeight }) {
  drawLabel(canvas, '9:41', 24, Math.max(insets.top / 2 - 8, 2), 12, 'black')
  if (phone.isKeyboardOpen) {
    const top = height - keyboardHeight
    canvas.drawRect([0, top, width, height], paintOf('#CDD0D6'))
    for (const [row, keys] of ['qwertyuiop', 'asdfghjkl', 'zxcvbnm', ' '].entries())
      for (const [at, key] of [...keys].entries()) {
        const keyWidth = key === ' ' ? width / 2 : width / 10
        const x = (width - keys.length * keyWidth) / 2 + at * keyWidth
        const y = top + 44 + row * 52
        canvas.drawRRect(canvasKit.RRectXY([x + 3, y + 5, x + keyWidth - 3, y + 47], 5, 5), paintOf('white'))
        drawLabel(canvas, key, x + keyWidth / 2 - 5, y + 14, 16, 'black')
      }
  }
  if (insets.bottom) canvas.drawRect([width / 2 - 65, height - 10, width / 2 + 65, height - 6], paintOf('black'))
}

/** Saves what the phone shows as a PNG file. */
exports.savePicture = (path) => {
  updateLayout()
  const { width, height } = phone.screen
  const factor = 2
  const surface = canvasKit.MakeSurface(width * factor, height * factor)
  const canvas = surface.getCanvas()
  canvas.clear(canvasKit.WHITE)
  canvas.scale(factor, factor)
  for (const window of phone.windows) draw(canvas, window)
  drawSystem(canvas, phone.screen)
  surface.flush()
  const image = surface.makeImageSnapshot()
  mkdirSync(require('node:path').dirname(path), { recursive: true })
  writeFileSync(path, image.encodeToBytes())
  image.delete()
  surface.delete()
}
