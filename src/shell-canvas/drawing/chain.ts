/*
 * Draws the steps of a chapter as cards and bubbles joined by bent lines. `drawChain` paints all
 * lines first and then each card with its bubble, so these lie on top. Colours come from one of
 * two sources: with `reachedStep`, a gradient spreads over the whole chain up to that step, and
 * without it each step follows its status. All shapes share the pen's paint, so each helper sets
 * the paint up before it draws. Paths and gradients are created for each call and disposed of
 * here.
 */
import { PaintStyle, type SkColor, Skia, StrokeCap, StrokeJoin, TileMode } from '@shopify/react-native-skia'
import { lerp, ramp } from '@/design/motion/progress'
import type { StepStatus } from '../chapters'
import { connectorInsets, type StepRow, stepOpacity } from '../geometry/chain'
import { blue, blues, mix, pathEnd, pathStart, pink, white } from './colors'
import { checkGlyph, drawGlyph } from './glyphs'
import { fillBox, type Pen, setFill } from './pen'

/** Position of a connector's horizontal part, from 0 (upper bubble) to 1 (lower bubble). */
const BEND_POSITION = 0.455
/**
 * Takes effect when bubbles are more than about 107 apart, because 0.3 * 107 is roughly 32.
 */
const MAX_BEND_RADIUS = 32

export type Chain = {
  /**
   * Rows and statuses run in parallel: the same index means the same step.
   */
  rows: StepRow[]
  statuses: StepStatus[]
  /**
   * Index of the step up to which an animation has coloured the chain. 1.5 is halfway between two steps.
   * Without it, the colours depend on the statuses.
   */
  reachedStep?: number
  cardColor: SkColor
  /**
   * 0 for the compact card, 1 for the open history.
   */
  historyProgress: number
}

type Point = { x: number; y: number }

/** Returns the line between two bubbles: down, across and down again, with round corners. */
function connectorPath(from: Point, to: Point, insets: { start: number; end: number }) {
  'worklet'
  const height = to.y - from.y
  // Bubbles 100 apart get a radius of 30 and a bend 45.5 below the upper one. The factor 0.3 is
  // smaller than both parts of the height, 0.455 and 0.545, which leaves room for the corners.
  const radius = Math.min(MAX_BEND_RADIUS, 0.3 * height)
  const bendY = from.y + BEND_POSITION * height
  const builder = Skia.PathBuilder.Make()
  builder.moveTo(from.x, from.y + insets.start)
  // `arcToTangent` also draws the straight line that leads to its arc, so only the last part needs
  // a `lineTo`.
  builder.arcToTangent(from.x, bendY, to.x, bendY, radius)
  builder.arcToTangent(to.x, bendY, to.x, to.y, radius)
  builder.lineTo(to.x, to.y - insets.end)
  // The caller owns the path and must dispose of it.
  const path = builder.detach()
  builder.dispose()
  return path
}

function setStroke({ paint }: Pen, width: number, color: SkColor, opacity: number) {
  'worklet'
  paint.setStyle(PaintStyle.Stroke)
  paint.setStrokeWidth(width)
  paint.setStrokeCap(StrokeCap.Round)
  paint.setStrokeJoin(StrokeJoin.Round)
  paint.setColor(color)
  // Must come after `setColor`, which overwrites the alpha.
  paint.setAlphaf(opacity)
}

function stepColor(index: number, count: number) {
  'worklet'
  // A single step gets the first colour, which avoids dividing by zero. With four steps, index 1
  // is a third of the way.
  return mix(pathStart, pathEnd, count > 1 ? index / (count - 1) : 0)
}

/** Draws the line between two bubbles. Its coloured part is a gradient between their colours. */
function drawConnector(pen: Pen, { rows, statuses, reachedStep, historyProgress }: Chain, index: number) {
  'worklet'
  const from = rows[index]!.bubble
  const to = rows[index + 1]!.bubble
  // A line fades with its lower step, so it never leads to an invisible one.
  const opacity = stepOpacity(index + 1, historyProgress)
  // Without a positive height there is no room for the bend. Returning here is fine for memory, as
  // no path exists yet.
  if (to.y <= from.y || opacity <= 0) return
  const path = connectorPath(from, to, connectorInsets(index, historyProgress))
  const isAnimated = reachedStep !== undefined
  setStroke(pen, lerp(3, 4, historyProgress), isAnimated ? blues[100] : blues[200], opacity)
  // If `reachedStep` is 1.5, the line from step 1 to step 2 is half coloured. Without an
  // animation, a line is coloured entirely or not at all, depending on its upper step.
  const colouredProgress = isAnimated ? ramp(reachedStep, index, index + 1) : Number(statuses[index] === 'completed')
  if (colouredProgress < 1) pen.canvas.drawPath(path, pen.paint)
  if (colouredProgress > 0) {
    const ends = isAnimated ? [stepColor(index, rows.length), stepColor(index + 1, rows.length)] : [blues[300], blue]
    // The gradient spans the whole line, even if only a part is drawn, so colours stay in place
    // while the coloured part grows.
    const gradient = Skia.Shader.MakeLinearGradient(from, to, ends, null, TileMode.Clamp)
    const colouredPath = colouredProgress < 1 ? Skia.Path.Trim(path, 0, colouredProgress, false) : null
    pen.paint.setShader(gradient)
    pen.canvas.drawPath(colouredPath ?? path, pen.paint)
    // The paint is shared, so a remaining shader would also colour the shapes drawn next.
    pen.paint.setShader(null)
    colouredPath?.dispose()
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

function drawBubble(pen: Pen, { rows, statuses, reachedStep, historyProgress }: Chain, index: number, opacity: number) {
  'worklet'
  const { bubble } = rows[index]!
  const status = statuses[index]
  const { radius } = bubble
  if (status === 'active') {
    drawDisc(pen, bubble, radius, blue, opacity)
    // In the compact card the active bubble is plain. Its white dot only fades in as the history
    // opens.
    drawDisc(pen, bubble, radius / 4, white, opacity * ramp(historyProgress, 0.3, 1))
    return
  }
  if (status === 'stopped') {
    drawDisc(pen, bubble, radius, pink, opacity)
    drawDisc(pen, bubble, radius / 4, white, opacity)
    return
  }
  // A bubble changes colour in the last tenth before the animation reaches it: step 2 changes
  // between 1.9 and 2.
  const colouredProgress = reachedStep === undefined ? 0 : ramp(reachedStep, index - 0.1, index)
  drawDisc(pen, bubble, radius, status === 'completed' ? blues[300] : blues[200], opacity * (1 - colouredProgress))
  drawDisc(pen, bubble, radius, stepColor(index, rows.length), opacity * colouredProgress)
  drawCheck(pen, bubble, historyProgress, opacity * (status === 'completed' ? 1 : colouredProgress))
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
