/** The icon on the card that introduces a chapter. */
export const INTRO_ICON = { y: 64, size: 120 }
/** Distance between the icon, the texts and the counts. */
export const INTRO_PARTS_GAP = 40
/** Distance from the top of the introduction to its texts. */
export const INTRO_TEXT_TOP = INTRO_ICON.y + INTRO_ICON.size + INTRO_PARTS_GAP
export const INTRO_PADDING = 32
