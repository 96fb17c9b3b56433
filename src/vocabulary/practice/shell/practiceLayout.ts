import { spacing } from '@/design/tokens'

/** The row with the title and the cross, and below it the names of the two kinds of practice. */
export const HEADER_TOP = spacing[8]
export const HEADER_HEIGHT = spacing[40]
const MODES_HEIGHT = spacing[32]

/** A card's height for its width. */
const CARD_RATIO = 173 / 118
const CARD_MARGIN = spacing[24]
const ROOM_UNDER_CARD = 18
/** A card takes at most this part of the window's height. */
const TALLEST_CARD = 0.6

/** While the practice is closed the card lies on the home's practice card, as small as the ones drawn there. */
const CLOSED = { width: 142, height: 182, top: 25 }

type Window = { width: number; height: number; insets: { top: number; bottom: number } }

/** The deck's place in the open practice, and where it grows from. */
export function practiceLayout({ width, height, insets }: Window, compactCardTop: number) {
  const top = insets.top + HEADER_TOP + HEADER_HEIGHT + MODES_HEIGHT
  const footer = spacing[64] + insets.bottom + spacing[24]
  const room = Math.max(height - top - footer, 0)
  const cardHeight = Math.min((width - 2 * CARD_MARGIN) * CARD_RATIO, room - ROOM_UNDER_CARD)
  const cardWidth = cardHeight / CARD_RATIO
  const scale = Math.min(1, (TALLEST_CARD * height) / cardHeight)
  return {
    cardWidth,
    cardHeight,
    open: {
      x: (width - cardWidth * scale) / 2,
      y: top + Math.max(0, (room - cardHeight * scale) / 2),
      scaleX: scale,
      scaleY: scale,
    },
    closed: {
      x: (width - CLOSED.width) / 2,
      y: compactCardTop + CLOSED.top,
      scaleX: CLOSED.width / cardWidth,
      scaleY: CLOSED.height / cardHeight,
    },
  }
}
