/** Of every view that opens on a page. */
export const MORPH_SPRING = { mass: 3, damping: 500, stiffness: 1000 }
/** From here on a view is on its way, and nothing else opens. */
export const MOVING = 0.05
/** From here on a chapter counts as open: it is what fingers scroll and tap. */
export const CHAPTER_OPEN = 0.925
