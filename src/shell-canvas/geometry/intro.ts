import type { ChapterDetail } from '../ShellMorphCanvasProps'

/** The icon on the card that introduces a chapter. */
export const INTRO_ICON = { y: 64, size: 120 }
/** Distance between the icon, the texts and the counts. */
export const INTRO_PARTS_GAP = 40
const COUNTS_HEIGHT = 64
const BOTTOM_PADDING = 32

/** Distance from the top of the introduction to its texts. */
export const INTRO_TEXT_TOP = INTRO_ICON.y + INTRO_ICON.size + INTRO_PARTS_GAP

export function introHeight({ vocabCount, phraseCount }: ChapterDetail, textHeight: number) {
  const hasCounts = vocabCount > 0 || phraseCount > 0
  return INTRO_TEXT_TOP + textHeight + (hasCounts ? INTRO_PARTS_GAP + COUNTS_HEIGHT : 0) + BOTTOM_PADDING
}
