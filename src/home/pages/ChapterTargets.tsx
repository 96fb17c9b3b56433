import { StyleSheet, View } from 'react-native'
import { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import type { ChainStep } from '@/shell-canvas/chapters'
import type { ChapterDetail } from '@/shell-canvas/ShellMorphCanvasProps'
import { OPEN_CHAPTER_PROGRESS } from './morph'
import { StepTargets } from './StepTargets'

const INTRO_HEIGHT = 400

type Props = {
  chapterProgress: SharedValue<number>
  detail: ChapterDetail
  steps: ChainStep[]
  stepsTop: SharedValue<number>
}

/** Touch targets over the steps of an open chapter, and the chapter's introduction for screen readers. */
export function ChapterTargets({ chapterProgress, detail, steps, stepsTop }: Props) {
  const shown = useDerivedValue(() => chapterProgress.get() > OPEN_CHAPTER_PROGRESS)
  const positionStyle = useAnimatedStyle(() => ({ top: stepsTop.get() }))
  return (
    <ReachableWhile shown={shown} style={[styles.row, positionStyle]}>
      <View accessible role="heading" aria-label={`${detail.title}. ${detail.description}`} style={styles.intro} />
      <StepTargets steps={steps} />
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  intro: { position: 'absolute', left: 0, right: 0, top: -INTRO_HEIGHT, height: INTRO_HEIGHT, pointerEvents: 'none' },
})
