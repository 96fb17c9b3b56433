import { TEXT_SCALE } from '@/design/type'
import { fontStyles, type TextType } from './fonts'

const PADDING = 12
const ICON_AND_GAP = 32
/** Average width of a letter, relative to the font size. */
const LETTER_WIDTH = 0.6

/**
 * Returns the style for two buttons that share a row. They wrap into two rows if the longer label needs more than
 * half of the width.
 */
export function getHalfWidthStyle(type: TextType, labels: string[]) {
  const longest =
    Math.max(...labels.map(({ length }) => length)) * fontStyles[type].fontSize * LETTER_WIDTH * TEXT_SCALE
  return { flexGrow: 1, flexBasis: longest + ICON_AND_GAP + 2 * PADDING, paddingHorizontal: PADDING }
}
