import { spacing } from '@/design/tokens'
import { TEXT_SCALE, type TextVariant, typeScale } from '@/design/type'
import type { Rect } from '../ShellMorphCanvasProps'

const lineOf = (variant: TextVariant) => typeScale[variant].lineHeight * TEXT_SCALE

/** Heights of one line of the texts that lie on the canvas, as large as the learner has them. */
export const LINE = {
  labelS: lineOf('bodyLabelS'),
  labelM: lineOf('bodyLabelM'),
  labelL: lineOf('bodyLabelL'),
  textL: lineOf('bodyTextL'),
  headingM: lineOf('headingM'),
  headingL: lineOf('headingL'),
  headingXl: lineOf('headingXl'),
}

/** By how much the learner's text size makes these lines higher than they were designed. */
export const growthOf = (...lines: (keyof typeof LINE)[]) =>
  lines.reduce((sum, line) => sum + LINE[line], 0) * (1 - 1 / TEXT_SCALE)

export const CARD_PADDING = spacing[24]
export const BUTTON_SIZE = 40
/** The round buttons slide in from the side by this much. */
export const BUTTON_SLIDE = 56
/** Between the introduction of a chapter and its steps. */
export const INTRO_GAP = spacing[40]

type LayoutInput = {
  window: { width: number; height: number }
  insets: { top: number; bottom: number }
  column: { x: number; width: number }
  compactRect: Rect
  practiceRect?: Rect
  cardTopOffset?: number
  hasGhost: boolean
  hasFooter: boolean
  /** Width of the History view's title, as small as on the compact card. */
  titleWidth: number
  stepCount: number
  detailStepCount: number
  /** Height of the chapter's introduction; absent without one. */
  introHeight?: number
}

export type ShellLayout = ReturnType<typeof shellLayout>

/** What stays as it is while the canvas moves. */
export function shellLayout({ window, insets, cardTopOffset = 0, introHeight = 0, ...rest }: LayoutInput) {
  return {
    ...rest,
    safeTop: insets.top,
    screen: { width: window.width, height: window.height + insets.bottom },
    cardTopOffset,
    introHeight,
    /** Where the History view's title stands. */
    contentTop: Math.max(insets.top + spacing[16], spacing[24]),
    /** Where the chapter view's introduction stands. */
    introTop: insets.top + spacing[64] + spacing[16],
  }
}
