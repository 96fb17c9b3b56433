import { Canvas, Picture, type SkPicture } from '@shopify/react-native-skia'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { record } from './drawing/pen'
import { drawPractice } from './drawing/practice'
import { shellLayout } from './geometry/layout'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'
import { ShellMorphTextOverlay } from './texts/ShellMorphTextOverlay'
import { useShellFrame } from './useShellFrame'

export { fontReady } from './drawing/font'

export function ShellMorphCanvasInner(props: ShellMorphCanvasProps) {
  const { practiceCompactRect, practiceSubtitleLeft, practiceSubtitleRight } = props
  const layout = shellLayout({
    window: useWindowDimensions(),
    insets: useSafeAreaInsets(),
    contentLeft: props.contentLeft,
    contentWidth: props.contentWidth,
    compactRect: props.compactRect,
    practiceRect: practiceCompactRect,
    cardTopOffset: props.cardTopOffset,
    hasGhost: props.previousTitle !== undefined,
    hasFooter: props.nextChapter !== undefined,
    stepCount: props.chainSteps.length,
    detailStepCount: (props.detailChainSteps ?? props.chainSteps).length,
  })
  const frame = useShellFrame(layout, props)
  const hasPractice = !!props.practiceProgress && !!practiceCompactRect
  const hasSubtitle = !!practiceSubtitleLeft && !!practiceSubtitleRight

  const last = useSharedValue<{ picture?: SkPicture }>({})
  const picture = useDerivedValue(() => {
    const next = record((pen) => {
      if (hasPractice) drawPractice(pen, frame.get().practice, hasSubtitle)
    })
    last.get().picture?.dispose()
    last.get().picture = next
    return next
  })
  return (
    <View aria-hidden collapsable={false} style={[styles.canvas, layout.screen]}>
      <Canvas style={StyleSheet.absoluteFill}>
        <Picture picture={picture} />
      </Canvas>
      <ShellMorphTextOverlay frame={frame} {...props} />
    </View>
  )
}

const styles = StyleSheet.create({ canvas: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' } })
