import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { grid } from '@/design/tokens'
import { shellLayout } from './geometry/layout'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'

export function useShellColumn({ contentLeft, contentWidth }: ShellMorphCanvasProps) {
  const { width } = useWindowDimensions()
  return { x: contentLeft ?? grid.margin, width: contentWidth ?? width - 2 * grid.margin }
}

/** `measured` contains the sizes that depend on the font, which only the loaded canvas can measure. */
export function useShellLayout(
  props: ShellMorphCanvasProps,
  measured: { titleWidth: number; introHeight?: number } = { titleWidth: 0 },
) {
  const { chainSteps, detailChainSteps = chainSteps } = props
  return shellLayout({
    ...measured,
    window: useWindowDimensions(),
    insets: useSafeAreaInsets(),
    column: useShellColumn(props),
    compactRect: props.compactRect,
    practiceRect: props.practiceCompactRect,
    cardTopOffset: props.cardTopOffset,
    hasPreviousCard: props.previousTitle !== undefined,
    hasFooter: props.nextChapter !== undefined,
    stepCount: chainSteps.length,
    detailStepCount: detailChainSteps.length,
  })
}
