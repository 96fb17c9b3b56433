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

/** The same shadow as that of elevated views: offset 8, blur 25, black with 10 % opacity. */
const SHADOW = { offset: 8, opacity: 0.1, sigma: 12.5 }
/** How far the shadow extends outside its box, and how far inside the box it still changes. */
const SHADOW_OUTSIDE = 36
const SHADOW_INSIDE = 47
const SHADOW_RADIUS = 28
const CORNER = SHADOW_OUTSIDE + SHADOW_INSIDE

/**
 * A blurred box. `drawShadow` stretches the pixel in its middle to the size of each shadow, because blurring every
 * shadow in every frame would be slow.
 */
const shadowImage = createStretchableShadow()

function createStretchableShadow() {
  const size = 2 * CORNER + 1
  const surface = Skia.Surface.Make(size, size)
  if (!surface) throw new Error('The canvas has no room for a shadow')
  const paint = Skia.Paint()
  paint.setMaskFilter(Skia.MaskFilter.MakeBlur(BlurStyle.Normal, SHADOW.sigma, true))
  const boxSize = size - 2 * SHADOW_OUTSIDE
  const rect = { x: SHADOW_OUTSIDE, y: SHADOW_OUTSIDE, width: boxSize, height: boxSize }
  surface.getCanvas().drawRRect({ rect, rx: SHADOW_RADIUS, ry: SHADOW_RADIUS }, paint)
  surface.flush()
  return surface.makeImageSnapshot()
}

export type Pen = { canvas: SkCanvas; paint: SkPaint }

/** Records a picture. The caller must dispose of it: in the browser, Skia objects are never garbage-collected. */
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

/** Draws a shadow. Its middle is filled too, so draw the box over it. */
export function drawShadow(pen: Pen, { x, y, width, height }: Rect, opacity = 1) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, Skia.Color('black'), SHADOW.opacity * opacity)
  const place = {
    x: x - SHADOW_OUTSIDE,
    y: y - SHADOW_OUTSIDE + SHADOW.offset,
    width: width + 2 * SHADOW_OUTSIDE,
    height: height + 2 * SHADOW_OUTSIDE,
  }
  pen.canvas.drawImageNine(
    shadowImage,
    { x: CORNER, y: CORNER, width: 1, height: 1 },
    place,
    FilterMode.Linear,
    pen.paint,
  )
}

/** Clips `draw` to a rounded box. */
export function withRoundedClip(pen: Pen, rect: Rect, radius: number, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.clipRRect({ rect, rx: radius, ry: radius }, ClipOp.Intersect, true)
  draw()
  pen.canvas.restore()
}

/** Clips `draw` to a rectangle with hard edges, which is much faster than `withRoundedClip`. */
export function withClip(pen: Pen, box: Rect, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.clipRect(box, ClipOp.Intersect, false)
  draw()
  pen.canvas.restore()
}

/**
 * Draws overlapping shapes with a common opacity, so that covered parts do not shine through.
 * The rect must contain the shapes, but not their shadows.
 */
export function withOpacity(pen: Pen, opacity: number, { x, y, width, height }: Rect, draw: () => void) {
  'worklet'
  if (opacity <= 0) return
  if (opacity >= 1) return draw()
  setFill(pen, Skia.Color('black'), opacity)
  // Limit the layer to the shapes and their shadows, because small layers are faster.
  const edge = SHADOW_OUTSIDE + SHADOW.offset
  pen.canvas.saveLayer(pen.paint, { x: x - edge, y: y - edge, width: width + 2 * edge, height: height + 2 * edge })
  draw()
  pen.canvas.restore()
}

type Placement = { x: number; y: number; scale?: number; degrees?: number; pivot?: { x: number; y: number } }

/** Runs `draw` at another position, optionally rotated around `pivot` and scaled. */
export function withTransform(pen: Pen, { x, y, scale = 1, degrees = 0, pivot }: Placement, draw: () => void) {
  'worklet'
  pen.canvas.save()
  pen.canvas.translate(x, y)
  if (pivot) pen.canvas.rotate(degrees, pivot.x, pivot.y)
  if (scale !== 1) pen.canvas.scale(scale, scale)
  draw()
  pen.canvas.restore()
}
