import type { SkPicture } from '@shopify/react-native-skia'
import { radius } from '@/design/tokens'
import type { ChapterView } from '../geometry/chapterView'
import { BUTTON_SIZE } from '../geometry/layout'
import { black, cream, darkCream, mix, white } from './colors'
import { backGlyph, badgeGlyph, drawGlyph } from './glyphs'
import { drawShadow, fillBox, type Pen, withOpacity, withTransform } from './pen'

/** Draws the background and the buttons of the chapter view. */
export function drawChapterShell(
  pen: Pen,
  { visible, box, radius: corner, buttons }: ChapterView,
  { progress, hasShadow, hasBadge }: { progress: number; hasShadow: boolean; hasBadge: boolean },
) {
  'worklet'
  if (!visible) return
  if (hasShadow) drawShadow(pen, box)
  fillBox(pen, box, corner, mix(white, cream, progress))
  const { y, left, right, opacity } = buttons
  const size = { width: BUTTON_SIZE, height: BUTTON_SIZE }
  fillBox(pen, { x: left, y, ...size }, radius.full, darkCream, opacity)
  drawGlyph(pen, backGlyph, { x: left + 8, y: y + 8 }, black, opacity)
  if (!hasBadge) return
  fillBox(pen, { x: right, y, ...size }, radius.full, darkCream, opacity)
  drawGlyph(pen, badgeGlyph, { x: right + 8, y: y + 8 }, black, opacity)
}

/** Draws the introduction of a chapter, which grows from half its size. */
export function drawIntro(pen: Pen, { intro }: ChapterView, picture: SkPicture) {
  'worklet'
  const { x, y, width, height, scale, opacity } = intro
  const marginFraction = (1 - scale) / 2
  withOpacity(pen, opacity, intro, () =>
    withTransform(pen, { x: x + width * marginFraction, y: y + height * marginFraction, scale }, () =>
      pen.canvas.drawPicture(picture),
    ),
  )
}
