/*
 * Turns the app's illustrations into recorded pictures, which can be replayed at any size. Only
 * `drawIcon` is a worklet, so obtain the pictures with `iconPicture` beforehand and pass them to
 * the drawing code.
 */
import { PaintStyle, Skia, type SkPicture, StrokeCap, StrokeJoin } from '@shopify/react-native-skia'
import { CUSTOM_ICON_GRID, type CustomIconName, type CustomIconShape, customIcons } from '@/design/icons/customIcons'
import { type Pen, record, setFill, withTransform } from './pen'

const pictures = new Map<CustomIconName, SkPicture>()

/** Returns an illustration of the app. Each one is recorded only once. */
export function iconPicture(name: CustomIconName) {
  // The map keeps each picture for later calls, so callers must not dispose of it.
  const picture = pictures.get(name) ?? record((pen) => drawShapes(pen, customIcons[name]))
  pictures.set(name, picture)
  return picture
}

function drawShapes(pen: Pen, shapes: CustomIconShape[]) {
  for (const shape of shapes) drawShape(pen, shape)
}

function drawShape(pen: Pen, { outline, fill, stroke, strokeWidth = 1, round }: CustomIconShape) {
  const path = Skia.Path.MakeFromSVGString(outline)
  // A shape with an unreadable outline is left out, and the rest of the illustration is still
  // drawn.
  if (!path) return
  // A shape can have both a fill and a stroke. The stroke comes second, so the fill does not cover
  // its inner half.
  if (fill) {
    setFill(pen, Skia.Color(fill))
    pen.canvas.drawPath(path, pen.paint)
  }
  if (stroke) {
    pen.paint.setStyle(PaintStyle.Stroke)
    pen.paint.setColor(Skia.Color(stroke))
    pen.paint.setStrokeWidth(strokeWidth)
    pen.paint.setStrokeCap(round ? StrokeCap.Round : StrokeCap.Butt)
    pen.paint.setStrokeJoin(round ? StrokeJoin.Round : StrokeJoin.Miter)
    pen.canvas.drawPath(path, pen.paint)
  }
  path.dispose()
}

export function drawIcon(pen: Pen, icon: SkPicture, { x, y, size }: { x: number; y: number; size: number }) {
  'worklet'
  withTransform(pen, { x, y, scale: size / CUSTOM_ICON_GRID }, () => pen.canvas.drawPicture(icon))
}
