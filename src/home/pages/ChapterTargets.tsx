/*
 * Lays invisible targets over an open chapter that is drawn elsewhere. They sit in a scroll view
 * that works with the `scroll` passed in, and can be reached only while the chapter is open far
 * enough.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import type { ChainStep } from '@/shell-canvas/chapters'
import { chainHeight } from '@/shell-canvas/geometry/chain'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'
import { OPEN_CHAPTER_PROGRESS } from './morph'
import { StepTargets } from './StepTargets'
import { type TargetScroll, TargetScrollView } from './TargetScrollView'

type Props = {
  chapterProgress: SharedValue<number>
  scroll: TargetScroll
  detail: ChapterDetail
  steps: ChainStep[]
  stepsTop: SharedValue<number>
}

/** Touch targets over the steps of an open chapter, and the chapter's introduction for screen readers. */
export function ChapterTargets({ chapterProgress, scroll, detail, steps, stepsTop }: Props) {
  // Uses the same limit as the plan page, which hides its own targets above it.
  const shown = useDerivedValue(() => chapterProgress.get() > OPEN_CHAPTER_PROGRESS)
  // The introduction fills the space above the steps, so its height decides where the first step
  // target begins. It follows the shared value without a render.
  const introStyle = useAnimatedStyle(() => ({ height: stepsTop.get() }))
  return (
    <ReachableWhile shown={shown} style={StyleSheet.absoluteFill}>
      <TargetScrollView scroll={scroll}>
        <Animated.View
          accessible
          role="heading"
          aria-label={`${detail.title}. ${detail.description}`}
          style={introStyle}
        />
        <View style={{ height: chainHeight(1, steps.length) }}>
          <StepTargets steps={steps} />
        </View>
      </TargetScrollView>
    </ReachableWhile>
  )
}
