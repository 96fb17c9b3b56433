import { spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { Rect } from '../ShellMorphCanvasProps'

/** Heights of one line of the texts that lie on the canvas. */
export const LINE = {
  labelS: typeScale.bodyLabelS.lineHeight,
  labelM: typeScale.bodyLabelM.lineHeight,
  labelL: typeScale.bodyLabelL.lineHeight,
  textL: typeScale.bodyTextL.lineHeight,
  headingM: typeScale.headingM.lineHeight,
  headingL: typeScale.headingL.lineHeight,
  headingXl: typeScale.headingXl.lineHeight,
}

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
  /** Of the History view, as small as on the compact card. */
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
    /** Of the History view: its title stands here. */
    contentTop: Math.max(insets.top + spacing[16], spacing[24]),
    /** Of the chapter view: its introduction stands here. */
    introTop: insets.top + spacing[64] + spacing[16],
  }
}
