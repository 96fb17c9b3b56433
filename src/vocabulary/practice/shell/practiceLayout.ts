import { spacing } from '@/design/tokens'
import { PEEK_OFFSET } from '../cards/cardPose'

/**
 * The header of the open practice: a row with the title and the close button, and below it the names of the two
 * modes.
 */
export const HEADER_TOP = spacing[8]
export const HEADER_HEIGHT = spacing[40]
const MODES_HEIGHT = spacing[32]

/** Height of a card divided by its width. */
const CARD_RATIO = 173 / 118
const CARD_MARGIN = spacing[24]
/** Maximum height of a card, as a fraction of the window's height. */
const MAX_CARD_HEIGHT_RATIO = 0.6

/** Size and position of a card on the home's practice card. The canvas draws its cards there in the same size. */
const CLOSED_CARD = { width: 142, height: 182, top: 25 }

type Window = { width: number; height: number; insets: { top: number; bottom: number } }

/**
 * Returns the size of a card, and the position and scale of the deck: in the open practice, and on the home's
 * practice card.
 */
export function practiceLayout({ width, height, insets }: Window, compactCardTop: number) {
  const top = insets.top + HEADER_TOP + HEADER_HEIGHT + MODES_HEIGHT
  const footerHeight = spacing[64] + insets.bottom + spacing[24]
  const availableHeight = Math.max(height - top - footerHeight, 0)
  const cardHeight = Math.min((width - 2 * CARD_MARGIN) * CARD_RATIO, availableHeight - PEEK_OFFSET)
  const cardWidth = cardHeight / CARD_RATIO
  const scale = Math.min(1, (MAX_CARD_HEIGHT_RATIO * height) / cardHeight)
  const freeHeight = availableHeight - cardHeight * scale
  const centeredOffset = freeHeight / 2
  const maxOffset = freeHeight - PEEK_OFFSET // the deck is higher than a card by `PEEK_OFFSET`
  return {
    cardWidth,
    cardHeight,
    open: {
      x: (width - cardWidth * scale) / 2,
      y: top + Math.max(0, Math.min(centeredOffset, maxOffset)),
      scaleX: scale,
      scaleY: scale,
    },
    closed: {
      x: (width - CLOSED_CARD.width) / 2,
      y: compactCardTop + CLOSED_CARD.top,
      scaleX: CLOSED_CARD.width / cardWidth,
      scaleY: CLOSED_CARD.height / cardHeight,
    },
  }
}
