/*
 * Records the shell as one Skia picture on the UI thread and lays the texts over it as views. The
 * layout and props lead to `frame`, a shared value that can change without a render, and to
 * `content`, which is rebuilt with each render; `drawShell` needs both. The text overlay reports
 * the height of the intro text, which goes back into the layout, so the first render works with a
 * height of 0. Once `onDrawn` has reached the parent, `isDrawn` reveals the texts.
 */
import { Canvas, Picture, Skia, type SkPicture } from '@shopify/react-native-skia'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type SharedValue, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import { colors } from '@/design/tokens'
import { InitialFontScale } from '@/platform/text/fontScale'
import { type ChainStep, filledSteps } from './chapters'
import { iconPicture } from './drawing/icons'
import { introPicture } from './drawing/intro'
import { record } from './drawing/pen'
import { drawShell, type ShellContent } from './drawing/shell'
import type { ShellFrame } from './geometry/frame'
import { INTRO_PADDING, INTRO_TEXT_TOP } from './geometry/intro'
import type { ShellLayout } from './geometry/layout'
import type { ShellMorphCanvasProps } from './ShellMorphCanvasProps'
import { ShellMorphTextOverlay } from './texts/ShellMorphTextOverlay'
import { useShellFrame } from './useShellFrame'
import { useShellLayout } from './useShellLayout'

type DrawingProps = ShellMorphCanvasProps & {
  /** False until the parent has handled `onDrawn`. The texts are hidden until then, to appear with the drawing. */
  isDrawn: boolean
  onDrawn: () => void
}

export function ShellMorphCanvasInner(props: DrawingProps) {
  const { isDrawn, onDrawn, chapterStepsTop } = props
  const [introTextHeight, setIntroTextHeight] = useState(0)
  // While the height is 0, `&&` passes on that 0 instead of a sum of the two paddings. A measured
  // height of 120 gives `INTRO_TEXT_TOP` + 120 + `INTRO_PADDING`.
  const layout = useShellLayout(props, introTextHeight && INTRO_TEXT_TOP + introTextHeight + INTRO_PADDING)
  const frame = useShellFrame(layout, props)
  const picture = useDrawing(frame, shellContent(props, layout))
  // Shared values must not be written during a render, so the parent gets this position from an
  // effect, after each change of the layout's value.
  useEffect(() => chapterStepsTop?.set(layout.chapterStepsTop), [chapterStepsTop, layout.chapterStepsTop])
  useEffect(() => {
    // Runs on the UI thread after the first picture was drawn there.
    scheduleOnUI(() => {
      'worklet'
      // `onDrawn` belongs to the React Native thread, so the worklet has to schedule it there. The
      // effect repeats when the parent passes a new function, so `onDrawn` must tolerate several
      // calls.
      scheduleOnRN(onDrawn)
    })
  }, [onDrawn])

  return (
    <View aria-hidden collapsable={false} style={[styles.canvas, layout.screen]}>
      <Canvas style={StyleSheet.absoluteFill}>
        <Picture picture={picture} />
      </Canvas>
      <View style={[StyleSheet.absoluteFill, { opacity: isDrawn ? 1 : 0 }]}>
        <InitialFontScale>
          <ShellMorphTextOverlay
            {...props}
            frame={frame}
            columnWidth={layout.column.width}
            introTextHeight={introTextHeight}
            onIntroTextHeight={setIntroTextHeight}
          />
        </InitialFontScale>
      </View>
    </View>
  )
}

/** Redraws the picture on the UI thread whenever `frame` changes. */
function useDrawing(frame: SharedValue<ShellFrame>, content: ShellContent) {
  // Holds the latest picture in an object that is changed in place. Calling `set` in the derived
  // value would notify the readers of `last`, and the derived value is one of them.
  const last = useSharedValue<{ picture?: SkPicture }>({})
  return useDerivedValue(() => {
    const picture = record((pen) => drawShell(pen, frame.get(), content))
    const drawn = last.get()
    // A morph records a new picture for every change of `frame`. Disposing the previous one frees
    // its native memory at once instead of leaving that to garbage collection.
    drawn.picture?.dispose()
    drawn.picture = picture
    return picture
  })
}

/**
 * Prepares colours, icons and step states during the render, so that the worklet doesn't repeat
 * this work for each picture. Parts without their props stay undefined or false: the practice
 * needs both its progress and its rectangle, and its subtitle needs both halves. A past chapter
 * counts as completed unless its status is "stopped".
 */
function shellContent(props: ShellMorphCanvasProps, layout: ShellLayout): ShellContent {
  const { chainSteps, detailChainSteps, chapterDetail, historyChapters = [] } = props
  return {
    shellColor: Skia.Color(props.shellColor ?? colors.background.history),
    icon: iconPicture(props.icon),
    steps: drawnSteps(chainSteps),
    pastChapters: historyChapters.map(({ icon, status }) => ({
      icon: iconPicture(icon),
      isCompleted: status !== 'stopped',
    })),
    pastChapterSteps: drawnSteps(detailChainSteps ?? chainSteps),
    intro: chapterDetail && introPicture(chapterDetail.icon, layout.column.width, layout.introHeight),
    goalsIcon: props.goalsWidget && iconPicture('checklist'),
    hasChapterShadow: !!props.chapterShellShadow,
    hasPractice: !!props.practiceProgress && !!props.practiceCompactRect,
    hasPracticeSubtitle: !!props.practiceSubtitleLeft && !!props.practiceSubtitleRight,
  }
}

function drawnSteps(steps: ChainStep[]) {
  const statuses = steps.map(({ status }) => status)
  return { statuses, fill: filledSteps(statuses) }
}

const styles = StyleSheet.create({ canvas: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' } })
