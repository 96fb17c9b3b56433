import type { SkPicture } from '@shopify/react-native-skia'
import type { ChapterView } from '../geometry/chapterView'
import { cream, mix, white } from './colors'
import { drawShadow, fillBox, type Pen, withOpacity, withTransform } from './pen'

/** Draws the background of the chapter view. */
export function drawChapterShell(pen: Pen, chapter: ChapterView, chapterProgress: number, hasShadow: boolean) {
  'worklet'
  if (!chapter.visible) return
  if (hasShadow) drawShadow(pen, chapter.box)
  fillBox(pen, chapter.box, chapter.radius, mix(white, cream, chapterProgress))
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
