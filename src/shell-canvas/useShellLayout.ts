/*
 * Gathers window size, safe area insets and props into the single input of `shellLayout`, which
 * does the calculation.
 */
import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { grid } from '@/design/tokens'
import { shellLayout } from './geometry/layout'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

/** `introHeight`: height of the chapter's introduction, which is known when its texts have been laid out. */
export function useShellLayout(props: ShellMorphCanvasProps, introHeight?: number) {
  // Without detail steps of its own, the detail counts the same steps as the chain.
  const { chainSteps, detailChainSteps = chainSteps, contentLeft = grid.margin } = props
  const window = useWindowDimensions()
  // Without `contentWidth`, the column keeps `contentLeft` free on both sides: a window of 400 and
  // a left edge of 20 give a width of 360.
  return shellLayout({
    window,
    introHeight,
    insets: useSafeAreaInsets(),
    column: { x: contentLeft, width: props.contentWidth ?? window.width - 2 * contentLeft },
    compactRect: props.compactRect,
    practiceRect: props.practiceCompactRect,
    cardTopOffset: props.cardTopOffset,
    hasPreviousCard: props.previousTitle !== undefined,
    hasFooter: props.nextChapter !== undefined,
    stepCount: chainSteps.length,
    detailStepCount: detailChainSteps.length,
  })
}
