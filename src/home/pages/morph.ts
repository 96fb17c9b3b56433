import { spacing } from '@/design/tokens'
import { growthOf } from '@/shell-canvas/geometry/layout'

/** Animation of the History view and the chapters when they open or close. */
export const MORPH_SPRING = { mass: 3, damping: 500, stiffness: 1000 }
/** Height of the closed chapter card at the top of the page. */
export const CHAPTER_CARD_HEIGHT = 271 + growthOf('labelM', 'labelS', 'headingL')
export const chapterCard = (column: { left: number; width: number }, safeTop: number) => ({
  x: column.left,
  y: safeTop + spacing[16],
  width: column.width,
  height: CHAPTER_CARD_HEIGHT,
})
/** Above this progress, a view counts as opening, and no other view can open. */
export const OPENING_PROGRESS = 0.05
/** Above this progress, a view determines what Back closes and which buttons the page has. */
export const HALF_OPEN_PROGRESS = 0.5
/** Above this progress, a chapter counts as open and reacts to touches. */
export const OPEN_CHAPTER_PROGRESS = 0.925
