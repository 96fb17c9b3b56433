import { spacing } from '@/design/tokens'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'
import type { Rect } from '../ShellMorphCanvasProps'

const lineOf = (variant: TextVariant) => typeScale[variant].lineHeight * TEXT_SCALE

/** Line heights of the texts in front of the canvas, in the learner's text size. */
export const LINE = {
  labelS: lineOf('bodyLabelS'),
  labelM: lineOf('bodyLabelM'),
  labelL: lineOf('bodyLabelL'),
  headingM: lineOf('headingM'),
  headingL: lineOf('headingL'),
}

/** Returns how much higher these lines are because of the learner's text size. */
export const growthOf = (...lines: (keyof typeof LINE)[]) =>
  lines.reduce((sum, line) => sum + LINE[line], 0) * (1 - 1 / TEXT_SCALE)

export const CARD_PADDING = spacing[24]
export const BUTTON_SIZE = 40
/** Gap between the introduction of a chapter and its steps. */
export const INTRO_GAP = spacing[40]

/** Returns the top of a page's content: of the title, or of the card if there is no title. */
export const contentTop = (safeTop: number) => Math.max(safeTop + spacing[16], spacing[24])

type LayoutInput = {
  window: { width: number; height: number }
  insets: { top: number; bottom: number }
  column: { x: number; width: number }
  compactRect: Rect
  practiceRect?: Rect
  cardTopOffset?: number
  /** The edge of the previous chapter's card is visible above the compact card. */
  hasPreviousCard: boolean
  hasFooter: boolean
  stepCount: number
  detailStepCount: number
  /** Height of the chapter's introduction. Undefined if there is none. */
  introHeight?: number
}

export type ShellLayout = ReturnType<typeof shellLayout>

/** Returns the measurements that do not change during animations. */
export function shellLayout({ window, insets, cardTopOffset = 0, introHeight = 0, ...rest }: LayoutInput) {
  const introTop = insets.top + spacing[64] + spacing[16]
  return {
    ...rest,
    safeTop: insets.top,
    screen: { width: window.width, height: window.height + insets.bottom },
    cardTopOffset,
    introHeight,
    /** Top of the History view's title. */
    contentTop: contentTop(insets.top),
    /** Top of the chapter view's introduction. */
    introTop,
    chapterStepsTop: introTop + introHeight + INTRO_GAP,
  }
}
