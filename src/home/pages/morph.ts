import { spacing } from '@/design/tokens'
import { growthOf } from '@/shell-canvas/geometry/layout'

/** How every view on a page opens and closes. */
export const MORPH_SPRING = { mass: 3, damping: 500, stiffness: 1000 }
/** Height of a chapter's card while it is closed, on top of its page. */
export const CHAPTER_CARD_HEIGHT = 271 + growthOf('labelM', 'labelS', 'headingL')
export const chapterCard = (column: { left: number; width: number }, safeTop: number) => ({
  x: column.left,
  y: safeTop + spacing[16],
  width: column.width,
  height: CHAPTER_CARD_HEIGHT,
})
/** From here on a view is on its way, and nothing else opens. */
export const MOVING = 0.05
/** From here on a chapter counts as open: it is what fingers scroll and tap. */
export const CHAPTER_OPEN = 0.925
