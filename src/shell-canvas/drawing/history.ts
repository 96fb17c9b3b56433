/*
 * Draws the parts of the history view: the previous chapter's edge, the current card, the past
 * chapters and the goals widget. Positions and opacities come from the frame's geometry, and only
 * the fixed insets within a card are defined here. Groups of overlapping shapes go through
 * `withOpacity`, so they fade as one. The card's icon is separate from the card because the
 * chapter view draws it too.
 */
import type { SkPicture } from '@shopify/react-native-skia'
import { radius } from '@/design/tokens'
import type { ShellFrame } from '../geometry/frame'
import type { HistoryCard } from '../geometry/historyCard'
import { type GoalsWidget, isRowInWindow, PAST_CHAPTER_HEIGHT } from '../geometry/historyStack'
import { black, blue, cream, halfWhite, pink, white } from './colors'
import { checkGlyph, drawGlyph } from './glyphs'
import { drawIcon } from './icons'
import { drawShadow, fillBox, type Pen, withOpacity, withRoundedClip, withTransform } from './pen'
import { drawTutorPills } from './tutorPills'

const ICON_SIZE = 32
const PREVIOUS_CARD = { inset: 25, height: 132, check: 14 }

/** Draws the edge of the previous chapter's card above the compact card. */
export function drawPreviousCard(pen: Pen, { previousCard, box }: HistoryCard) {
  'worklet'
  // Narrower than the card in front by the inset on both sides: a card 350 wide gives 300.
  const width = box.width - 2 * PREVIOUS_CARD.inset
  const place = { x: box.x + PREVIOUS_CARD.inset, y: previousCard.top, width, height: PREVIOUS_CARD.height }
  withOpacity(pen, previousCard.opacity, place, () => {
    drawShadow(pen, place)
    fillBox(pen, place, 24, white)
    // Leaves 20 between the check and the right edge of the card.
    const check = { x: place.x + width - 20 - PREVIOUS_CARD.check, y: place.y + 59, size: PREVIOUS_CARD.check }
    drawGlyph(pen, checkGlyph, check, black)
  })
}

export function drawCard(pen: Pen, card: HistoryCard) {
  'worklet'
  // The shadow has an opacity of its own, so it can fade independently of the card.
  drawShadow(pen, card.box, card.shadowOpacity)
  fillBox(pen, card.box, card.radius, white, card.opacity)
}

export function drawCardIcon(pen: Pen, { icon }: HistoryCard, picture: SkPicture) {
  'worklet'
  const box = { x: icon.x, y: icon.y, width: icon.size, height: icon.size }
  // The illustration keeps its size while the box around it changes. A box of 48 leaves 8 on each
  // side.
  const inset = (icon.size - ICON_SIZE) / 2
  withOpacity(pen, icon.opacity, box, () => {
    fillBox(pen, box, icon.radius, cream)
    drawIcon(pen, picture, { x: icon.x + inset, y: icon.y + inset, size: ICON_SIZE })
  })
}

export type PastChapterRow = { icon: SkPicture; isCompleted: boolean }

/**
 * Draws the row at the origin. `drawPastChapters` moves it to its place.
 */
function drawPastChapter(pen: Pen, { icon, isCompleted }: PastChapterRow, width: number) {
  'worklet'
  const box = { x: 0, y: 0, width, height: PAST_CHAPTER_HEIGHT }
  drawShadow(pen, box)
  fillBox(pen, box, radius.small, white)
  fillBox(pen, { x: 24, y: 24, width: 48, height: 48 }, 16, cream)
  drawIcon(pen, icon, { x: 32, y: 32, size: ICON_SIZE })
  // The check is 24 wide, so this leaves 24 to its right. Its middle is at 48, level with the
  // middle of the icon.
  if (isCompleted) drawGlyph(pen, checkGlyph, { x: width - 48, y: 36 }, blue)
}

/** Draws all past chapters, or only the one at `onlyIndex`. */
export function drawPastChapters(pen: Pen, { stack, screen }: ShellFrame, rows: PastChapterRow[], onlyIndex?: number) {
  'worklet'
  // Covers all rows, without a gap after the last: three rows need two distances and one card. It
  // only limits the layer used for fading.
  const height = (rows.length - 1) * stack.rowDistance + PAST_CHAPTER_HEIGHT
  withOpacity(pen, stack.opacity, { ...stack, height }, () =>
    withTransform(pen, stack, () => {
      for (const [index, row] of rows.entries()) {
        // Compares with undefined because 0 is a valid index. Rows outside the visible window are
        // skipped to save drawing time.
        if ((onlyIndex !== undefined && onlyIndex !== index) || !isRowInWindow(stack, index, screen)) continue
        withTransform(pen, { x: 0, y: index * stack.rowDistance }, () => drawPastChapter(pen, row, stack.width))
      }
    }),
  )
}

const SMALL_CARD = { width: 105, height: 134, radius: 13 }
const SMALL_CARD_BOX = { x: 0, y: 0, width: SMALL_CARD.width, height: SMALL_CARD.height }
/**
 * Turning around the middle tilts a card without moving it away from its position.
 */
const PIVOT = { x: SMALL_CARD.width / 2, y: SMALL_CARD.height / 2 }
const TUTOR_PILLS = {
  heights: [11.42, 14.99, 14.99, 8.567],
  width: 8.567,
  distance: 9.92,
  left: 33.3365,
  middle: 59.505,
}

/** Draws two small cards on a pink background, clipped to its edges. */
export function drawGoals(pen: Pen, { box, opacity }: GoalsWidget, checklist: SkPicture) {
  'worklet'
  withOpacity(pen, opacity, box, () => {
    fillBox(pen, box, radius.medium, pink)
    withRoundedClip(pen, box, radius.medium, () => {
      // In a widget 200 wide, this card starts at 108 and would end at 213 before the rotation, so
      // the clip cuts off its right side.
      withTransform(pen, { x: box.x + box.width * 0.54, y: box.y + 27, degrees: -0.28, pivot: PIVOT }, () => {
        fillBox(pen, SMALL_CARD_BOX, SMALL_CARD.radius, halfWhite)
        drawTutorPills(pen, TUTOR_PILLS)
      })
      withTransform(pen, { x: box.x + box.width * 0.555, y: box.y + 22, degrees: 5.79, pivot: PIVOT }, () => {
        fillBox(pen, SMALL_CARD_BOX, SMALL_CARD.radius, white)
        drawIcon(pen, checklist, { x: 28.5, y: 27, size: 48 })
      })
    })
  })
}
