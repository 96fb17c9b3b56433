import {
  BlurStyle,
  ClipOp,
  FilterMode,
  PaintStyle,
  type SkCanvas,
  type SkColor,
  Skia,
  type SkPaint,
  type SkPicture,
} from '@shopify/react-native-skia'
import type { Rect } from '../ShellMorphCanvasProps'

/** As the elevation of views: 8 below, 25 wide, a tenth of black. */
const SHADOW = { offset: 8, opacity: 0.1, sigma: 12.5 }
/** How far a shadow reaches beyond its box, and how far inside it changes. */
const REACH = 36
const INNER = 47
const CORNER = REACH + INNER

/** Blurred once, and stretched from then on: to blur every box in every frame is the dearest part of the picture. */
const shadow = blurredBox()

function blurredBox() {
  const size = 2 * CORNER + 1
  const surface = Skia.Surface.Make(size, size)
  if (!surface) throw new Error('The canvas has no room for a shadow')
  const paint = Skia.Paint()
  paint.setMaskFilter(Skia.MaskFilter.MakeBlur(BlurStyle.Normal, SHADOW.sigma, true))
  const rect = { x: REACH, y: REACH, width: size - 2 * REACH, height: size - 2 * REACH }
  surface.getCanvas().drawRRect({ rect, rx: 28, ry: 28 }, paint)
  surface.flush()
  return surface.makeImageSnapshot()
}

export type Pen = { canvas: SkCanvas; paint: SkPaint }

/** Records what is drawn. The browser never clears up what the canvas library makes, so all of it is given back here. */
export function record(draw: (pen: Pen) => void): SkPicture {
  'worklet'
  const recorder = Skia.PictureRecorder()
  const paint = Skia.Paint()
  paint.setAntiAlias(true)
  draw({ canvas: recorder.beginRecording(), paint })
  const picture = recorder.finishRecordingAsPicture()
  paint.dispose()
  recorder.dispose()
  return picture
}

export function setFill({ paint }: Pen, color: SkColor, opacity = 1) {
  'worklet'
  paint.setStyle(PaintStyle.Fill)
  paint.setColor(color)
  if (opacity < 1) paint.setAlphaf((color[3] ?? 1) * opacity)
}

export function fillBox(pen: Pen, rect: Rect, radius: number, color: SkColor, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, color, opacity)
  pen.canvas.drawRRect({ rect, rx: radius, ry: radius }, pen.paint)
}

/** Goes beneath a box that hides its middle. */
export function dropShadow(pen: Pen, { x, y, width, height }: Rect, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, Skia.Color('black'), SHADOW.opacity * opacity)
  const place = {
    x: x - REACH,
    y: y - REACH + SHADOW.offset,
    width: width + 2 * REACH,
    height: height + 2 * REACH,
  }
  pen.canvas.drawImageNine(shadow, { x: CORNER, y: CORNER, width: 1, height: 1 }, place, FilterMode.Linear, pen.paint)
}

/** Draws only within a rounded box. */
export function within(pen: Pen, rect: Rect, radius: number, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.clipRRect({ rect, rx: radius, ry: radius }, ClipOp.Intersect, true)
  draw()
  pen.canvas.restore()
}

/** Draws only within a box with hard edges, which costs nothing. */
export function cut(pen: Pen, box: Rect, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.clipRect(box, ClipOp.Intersect, false)
  draw()
  pen.canvas.restore()
}

/** Fades several shapes as one: what lies beneath another doesn't show through it. They and their shadows lie in `area`. */
export function faded(pen: Pen, opacity: number, { x, y, width, height }: Rect, draw: () => void) {
  'worklet'
  if (opacity <= 0) return
  if (opacity >= 1) return draw()
  setFill(pen, Skia.Color('black'), opacity)
  // The smaller the layer, the cheaper.
  const edge = REACH + SHADOW.offset
  pen.canvas.saveLayer(pen.paint, { x: x - edge, y: y - edge, width: width + 2 * edge, height: height + 2 * edge })
  draw()
  pen.canvas.restore()
}

type Placement = { x: number; y: number; scale?: number; degrees?: number; pivot?: { x: number; y: number } }

/** Draws in a frame of its own: moved, then turned about its pivot, then scaled. */
export function placed(pen: Pen, { x, y, scale = 1, degrees = 0, pivot }: Placement, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.translate(x, y)
  if (pivot) pen.canvas.rotate(degrees, pivot.x, pivot.y)
  if (scale !== 1) pen.canvas.scale(scale, scale)
  draw()
  pen.canvas.restore()
}
