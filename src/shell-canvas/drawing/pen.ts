import {
  BlurStyle,
  ClipOp,
  PaintStyle,
  type SkCanvas,
  type SkColor,
  Skia,
  type SkPaint,
  type SkPicture,
} from '@shopify/react-native-skia'
import type { Rect } from '../ShellMorphCanvasProps'

/** As the elevation of views: 8 below, 25 wide, a tenth of black. */
const SHADOW = { offset: 8, opacity: 0.1, blur: Skia.MaskFilter.MakeBlur(BlurStyle.Normal, 12.5, true) }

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
export function dropShadow(pen: Pen, { x, y, width, height }: Rect, radius: number, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, Skia.Color('black'), SHADOW.opacity * opacity)
  pen.paint.setMaskFilter(SHADOW.blur)
  pen.canvas.drawRRect({ rect: { x, y: y + SHADOW.offset, width, height }, rx: radius, ry: radius }, pen.paint)
  pen.paint.setMaskFilter(null)
}

/** Draws only within a rounded box. */
export function within(pen: Pen, rect: Rect, radius: number, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.clipRRect({ rect, rx: radius, ry: radius }, ClipOp.Intersect, true)
  draw()
  pen.canvas.restore()
}

/** Fades several shapes as one: what lies beneath another doesn't show through it. */
export function faded(pen: Pen, opacity: number, draw: () => void) {
  'worklet'
  if (opacity <= 0) return
  if (opacity >= 1) return draw()
  setFill(pen, Skia.Color('black'), opacity)
  pen.canvas.saveLayer(pen.paint)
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
