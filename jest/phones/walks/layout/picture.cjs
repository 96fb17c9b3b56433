/**
 * Draws the simulated phone as an image by walking through its views. Each window is drawn with
 * its children from back to front, every view in its own coordinates, and the keyboard and the
 * bottom bar come last because they cover the app. In `drawView`, each saved canvas state needs
 * its `restore`, or its transform and clip would also affect the views drawn next.
 */
const { mkdirSync, writeFileSync } = require('node:fs')
const { dirname } = require('node:path')
const { drawBox, outlineOf } = require('./boxes.cjs')
const { frameOf, updateLayout } = require('./layout.cjs')
const { createPaint } = require('./paints.cjs')
const { drawnChildren, matrixOf } = require('./places.cjs')
const { styleOf } = require('./props.cjs')
const { drawSvg } = require('./svg.cjs')
const { isTextField, isTextView, paragraphOf } = require('./texts.cjs')

const { ClipOp, MakeSurface, WHITE } = engines.canvasKit
const PIXELS_PER_POINT = 2
const NATIVE_CONTENT = /Image|Switch|Indicator|Rive|Picker|Slider/

/** Saves what the phone shows as a PNG file. */
exports.savePicture = (path) => {
  // Does not wait for the scheduled layout, so the frames match the current styles.
  updateLayout()
  const { width, height } = phone.screen
  const surface = MakeSurface(width * PIXELS_PER_POINT, height * PIXELS_PER_POINT)
  const canvas = surface.getCanvas()
  canvas.clear(WHITE)
  canvas.scale(PIXELS_PER_POINT, PIXELS_PER_POINT)
  for (const window of phone.windows) drawView(canvas, window)
  drawSystem(canvas, phone.screen)
  surface.flush()
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(path, surface.makeImageSnapshot().encodeToBytes())
  surface.delete()
}

function drawView(canvas, view) {
  const frame = frameOf(view)
  const style = styleOf(view)
  // Skips the children too, and returns before `save`, so there is nothing to restore.
  if (!frame || style.display === 'none' || style.opacity === 0) return
  canvas.save()
  // Windows fill the screen wherever they are mounted, so their place in the tree does not move
  // them.
  if (!phone.windows.includes(view)) canvas.concat(matrixOf(view))
  // The layer fades the view and its children as one picture, so overlapping children do not show
  // through each other.
  if (style.opacity < 1) canvas.saveLayer(createPaint(`rgba(0, 0, 0, ${style.opacity})`))
  if (style.display !== 'contents') drawBox(canvas, view, frame, style)
  // Clips after the box is drawn, which cuts off children but keeps the view's own shadow.
  if (/hidden|scroll/.test(style.overflow)) canvas.clipRRect(outlineOf(frame, style), ClipOp.Intersect, true)
  if (isTextView(view)) drawText(canvas, view, frame)
  else if (/^RNSVGSvgView/.test(view.type)) drawSvg(canvas, view, frame)
  else if (NATIVE_CONTENT.test(view.type)) drawPlaceholder(canvas, view.type, 0, 0, frame)
  for (const child of drawnChildren(view)) drawView(canvas, child)
  if (style.opacity < 1) canvas.restore()
  canvas.restore()
}

function drawText(canvas, view, { width, height, paddingLeft, paddingRight, paddingTop }) {
  const isFitted = view.props.adjustsFontSizeToFit
  const text = paragraphOf(view, width - paddingLeft - paddingRight, isFitted ? height : undefined)
  const isCentered = isTextField(view) && !view.props.multiline
  // A text 20 points high in a single-line field of 48 starts at 14.
  canvas.drawParagraph(text, paddingLeft, isCentered ? (height - text.getHeight()) / 2 : paddingTop)
}

/** Draws a grey box for content that only native code can draw. */
function drawPlaceholder(canvas, name, x, y, { width, height }) {
  canvas.drawRect([x, y, x + width, y + height], createPaint('rgba(128, 128, 128, 0.25)'))
  const style = { color: 'grey', fontSize: 8, fontFamily: 'Lexend-Regular' }
  // Imitates a text view for `paragraphOf`. Its label ignores the phone's font scale.
  const label = { type: 'RCTText', props: { style, allowFontScaling: false }, children: [name] }
  canvas.drawParagraph(paragraphOf(label, width), x + 2, y + 2)
}

/** Draws what covers the app: the keyboard, and the bar at the bottom edge. */
function drawSystem(canvas, { width, height, insets, keyboardHeight }) {
  if (phone.isKeyboardOpen) {
    const top = height - keyboardHeight
    canvas.drawRect([0, top, width, height], createPaint('white'))
    drawPlaceholder(canvas, 'keyboard', 0, top, { width, height: keyboardHeight })
  }
  // The bar is 130 points wide and 4 high. Phones without a bottom inset, such as `iPhoneSE`, have
  // none.
  if (insets.bottom) canvas.drawRect([width / 2 - 65, height - 10, width / 2 + 65, height - 6], createPaint('black'))
}
