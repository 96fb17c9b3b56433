import { Skia, type SkPicture, TileMode } from '@shopify/react-native-skia'
import { colors, gradients, radius } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { ChapterDetail } from '../ShellMorphCanvasProps'
import { white } from './colors'
import { canvasFont } from './font'
import { drawIcon, iconPicture } from './icons'
import { fillBox, type Pen, record, setFill } from './pen'

const TOP_PADDING = 64
const ICON_SIZE = 120
const GAP = 40
const BOTTOM_PADDING = 32
const PILL = { height: 64, gap: 16, inset: 12, tile: 40, labelGap: 8, end: 20 }

/** Distance from the top of the introduction to its texts. */
export const INTRO_TEXT_TOP = TOP_PADDING + ICON_SIZE + GAP

const PILLS = {
  pink: { ground: colors.surfaces.error, text: colors.content.pink },
  blue: { ground: colors.surfaces.user, text: colors.content.accent },
}

/** Translated labels of the pills. */
export type PillLabels = Record<keyof typeof PILLS, string>

function visiblePills({ vocabCount, phraseCount }: ChapterDetail) {
  const pills = [
    { type: 'pink', count: vocabCount },
    { type: 'blue', count: phraseCount },
  ] as const
  return pills.filter(({ count }) => count > 0)
}

export function introHeight(detail: ChapterDetail, textHeight: number) {
  const pills = visiblePills(detail).length ? GAP + PILL.height : 0
  return INTRO_TEXT_TOP + textHeight + pills + BOTTOM_PADDING
}

const pictures = new Map<string, SkPicture>()

/** Returns the card that introduces a chapter, without its texts. Cached, because animations only move and scale it. */
export function introPicture(detail: ChapterDetail, labels: PillLabels, width: number, height: number) {
  const key = [detail.icon, detail.vocabCount, detail.phraseCount, labels.pink, labels.blue, width, height].join()
  const picture = pictures.get(key) ?? record((pen) => paintIntro(pen, detail, labels, width, height))
  pictures.set(key, picture)
  return picture
}

function paintIntro(pen: Pen, detail: ChapterDetail, labels: PillLabels, width: number, height: number) {
  fillBox(pen, { x: 0, y: 0, width, height }, radius.large, white)
  drawIcon(pen, iconPicture(detail.icon), { x: (width - ICON_SIZE) / 2, y: TOP_PADDING, size: ICON_SIZE })
  const pills = visiblePills(detail).map((pill) => {
    const label = labels[pill.type]
    return { ...pill, label, width: pillWidth(label) }
  })
  const rowWidth = pills.reduce((sum, pill) => sum + pill.width + PILL.gap, -PILL.gap)
  // On narrow phones, shrink the row to fit.
  const scale = Math.min(1, (width - 2 * PILL.gap) / rowWidth)
  pen.canvas.save()
  pen.canvas.translate(width / 2, height - BOTTOM_PADDING - PILL.height / 2)
  pen.canvas.scale(scale, scale)
  let x = -rowWidth / 2
  for (const pill of pills) {
    drawPill(pen, pill, x, -PILL.height / 2)
    x += pill.width + PILL.gap
  }
  pen.canvas.restore()
}

function pillWidth(label: string) {
  return PILL.inset + PILL.tile + PILL.labelGap + canvasFont('bodyLabelM').getTextWidth(label) + PILL.end
}

type Pill = { type: keyof typeof PILLS; label: string; count: number; width: number }

function drawPill(pen: Pen, { type, label, count, width }: Pill, x: number, y: number) {
  const { ground, text } = PILLS[type]
  const tile = { x: x + PILL.inset, y: y + PILL.inset, width: PILL.tile, height: PILL.tile }
  const { start, end } = gradients[type]
  fillBox(pen, { x, y, width, height: PILL.height }, radius.small, Skia.Color(ground))

  const topRight = { x: tile.x + tile.width, y: tile.y }
  const bottomLeft = { x: tile.x, y: tile.y + tile.height }
  const gradient = Skia.Shader.MakeLinearGradient(
    topRight,
    bottomLeft,
    [start, end].map(Skia.Color),
    null,
    TileMode.Clamp,
  )
  pen.paint.setShader(gradient)
  fillBox(pen, tile, 16, white)
  pen.paint.setShader(null)
  gradient.dispose()

  const middle = y + PILL.height / 2
  const number = String(count)
  const numberX = tile.x + (PILL.tile - canvasFont('headingM').getTextWidth(number)) / 2
  drawTextLine(pen, number, 'headingM', numberX, middle, colors.content.inverse)
  drawTextLine(pen, label, 'bodyLabelM', tile.x + PILL.tile + PILL.labelGap, middle, text)
}

/** Draws one line of text, vertically centred on `middle`. */
function drawTextLine(
  pen: Pen,
  text: string,
  variant: 'headingM' | 'bodyLabelM',
  x: number,
  middle: number,
  color: string,
) {
  const font = canvasFont(variant)
  setFill(pen, Skia.Color(color))
  pen.canvas.drawText(text, x, middle - typeScale[variant].lineHeight / 2 - font.getMetrics().ascent, pen.paint, font)
}
