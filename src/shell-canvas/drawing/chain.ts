import { PaintStyle, type SkColor, Skia, StrokeCap, StrokeJoin, TileMode } from '@shopify/react-native-skia'
import { lerp, ramp } from '@/design/progress'
import type { StepStatus } from '../chapters'
import { connectorInsets, type StepRow, stepOpacity } from '../geometry/chain'
import { blue, blues, mix, pathEnd, pathStart, pink, white } from './colors'
import { checkGlyph, drawGlyph } from './glyphs'
import { fillBox, type Pen, setFill } from './pen'

/** Position of a connector's horizontal part, from 0 (upper bubble) to 1 (lower bubble). */
const BEND_POSITION = 0.455
const MAX_BEND_RADIUS = 32
/** Length of the handles with which a cubic curve looks like a quarter of a circle. */
const CIRCLE_HANDLE = 0.5523

export type Chain = {
  rows: StepRow[]
  statuses: StepStatus[]
  /**
   * Index of the step up to which the chain is filled. 1.5 is halfway between two steps.
   * Without it, the colours depend on the statuses.
   */
  filledTo?: number
  cardColor: SkColor
  historyProgress: number
}

type Point = { x: number; y: number }

function connectorPath(from: Point, to: Point, insets: { start: number; end: number }) {
  'worklet'
  const height = to.y - from.y
  const radius = Math.min(MAX_BEND_RADIUS, 0.3 * height)
  const side = Math.sign(to.x - from.x) * radius
  const bend = from.y + BEND_POSITION * height
  const pen = Skia.PathBuilder.Make()
  pen.moveTo(from.x, from.y + insets.start).lineTo(from.x, bend - radius)
  pen.cubicTo(
    from.x,
    bend - radius * (1 - CIRCLE_HANDLE),
    from.x + side * (1 - CIRCLE_HANDLE),
    bend,
    from.x + side,
    bend,
  )
  pen.lineTo(to.x - side, bend)
  pen.cubicTo(to.x - side * (1 - CIRCLE_HANDLE), bend, to.x, bend + radius * (1 - CIRCLE_HANDLE), to.x, bend + radius)
  pen.lineTo(to.x, to.y - insets.end)
  const path = pen.detach()
  pen.dispose()
  return path
}

function setStroke({ paint }: Pen, width: number, color: SkColor, opacity: number) {
  'worklet'
  paint.setStyle(PaintStyle.Stroke)
  paint.setStrokeWidth(width)
  paint.setStrokeCap(StrokeCap.Round)
  paint.setStrokeJoin(StrokeJoin.Round)
  paint.setColor(color)
  paint.setAlphaf(opacity)
}

function stepColor(index: number, count: number) {
  'worklet'
  return mix(pathStart, pathEnd, count > 1 ? index / (count - 1) : 0)
}

/** Draws the line between two bubbles, as a gradient between their colours. */
function drawConnector(pen: Pen, { rows, statuses, filledTo, historyProgress }: Chain, index: number) {
  'worklet'
  const from = rows[index]!.bubble
  const to = rows[index + 1]!.bubble
  const opacity = stepOpacity(index + 1, historyProgress)
  if (to.y <= from.y || opacity <= 0) return
  const path = connectorPath(from, to, connectorInsets(index, historyProgress))
  const hasFill = filledTo !== undefined
  setStroke(pen, lerp(3, 4, historyProgress), hasFill ? blues[100] : blues[200], opacity)
  const filledProgress = hasFill ? ramp(filledTo, index, index + 1) : Number(statuses[index] === 'completed')
  if (filledProgress < 1) pen.canvas.drawPath(path, pen.paint)
  if (filledProgress > 0) {
    const ends = hasFill ? [stepColor(index, rows.length), stepColor(index + 1, rows.length)] : [blues[300], blue]
    const gradient = Skia.Shader.MakeLinearGradient(from, to, ends, null, TileMode.Clamp)
    const filledPath = filledProgress < 1 ? Skia.Path.Trim(path, 0, filledProgress, false) : null
    pen.paint.setShader(gradient)
    pen.canvas.drawPath(filledPath ?? path, pen.paint)
    pen.paint.setShader(null)
    filledPath?.dispose()
    gradient.dispose()
  }
  path.dispose()
}

function drawDisc(pen: Pen, { x, y }: Point, radius: number, color: SkColor, opacity: number) {
  'worklet'
  if (opacity <= 0) return
  setFill(pen, color, opacity)
  pen.canvas.drawCircle(x, y, radius, pen.paint)
}

function drawCheck(pen: Pen, { x, y }: Point, historyProgress: number, opacity: number) {
  'worklet'
  const size = lerp(10, 14, historyProgress)
  drawGlyph(pen, checkGlyph, { x: x - size / 2, y: y - size / 2, size }, white, opacity)
}

function drawBubble(pen: Pen, { rows, statuses, filledTo, historyProgress }: Chain, index: number, opacity: number) {
  'worklet'
  const { bubble } = rows[index]!
  const status = statuses[index]
  const { radius } = bubble
  if (status === 'active') {
    drawDisc(pen, bubble, radius, blue, opacity)
    drawDisc(pen, bubble, radius / 4, white, opacity * ramp(historyProgress, 0.3, 1))
    return
  }
  if (status === 'stopped') {
    drawDisc(pen, bubble, radius, pink, opacity)
    drawDisc(pen, bubble, radius / 4, white, opacity)
    return
  }
  const filledProgress = filledTo === undefined ? 0 : ramp(filledTo, index - 0.1, index)
  drawDisc(pen, bubble, radius, status === 'completed' ? blues[300] : blues[200], opacity * (1 - filledProgress))
  drawDisc(pen, bubble, radius, stepColor(index, rows.length), opacity * filledProgress)
  drawCheck(pen, bubble, historyProgress, opacity * (status === 'completed' ? 1 : filledProgress))
}

/** Draws the steps of a chapter. Each has a card and a bubble, and lines connect the bubbles. */
export function drawChain(pen: Pen, chain: Chain) {
  'worklet'
  for (let index = 0; index < chain.rows.length - 1; index++) drawConnector(pen, chain, index)
  for (const [index, { card, cardRadius }] of chain.rows.entries()) {
    const opacity = stepOpacity(index, chain.historyProgress)
    fillBox(pen, card, cardRadius, chain.cardColor, opacity)
    if (opacity > 0) drawBubble(pen, chain, index, opacity)
  }
}
