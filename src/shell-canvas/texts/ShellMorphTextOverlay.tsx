/*
 * Stacks the text groups over the canvas and passes each the same shared frame. Opacity is nested:
 * the outer view reveals everything, and an inner view fades the History and chapter texts by
 * `behindOpacity`. The goals title and the practice texts are outside the inner view, so that fade
 * doesn't reach them. Later siblings are drawn in front of earlier ones, so their order matters.
 */
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { ramp } from '@/design/motion/progress'
import { AppText } from '@/design/text/AppText'
import { textStyles } from '@/design/tokens'
import { CARD_PADDING } from '../geometry/layout'
import { CanvasOverlayText } from './CanvasOverlayText'
import { CardTexts, ChapterTitle, HistoryTitle } from './ChromeTexts'
import { IntroTexts } from './IntroTexts'
import type { OverlayProps } from './OverlayProps'
import { PracticeTexts } from './PracticeTexts'
import { Pulse } from './Pulse'
import { StackTexts } from './StackTexts'
import { StepTexts } from './StepTexts'

/**
 * Value of `textVisibility` at which the texts are fully opaque. At 0.06 they are half visible,
 * and without a `textVisibility` they are opaque from the start.
 */
const REVEAL_END = 0.12
/** Width of the icons and paddings beside the texts of a step, and beside those of a past chapter. */
const STEP_MARGINS = 136
/**
 * A column of 345 leaves 345 - 144 = 201 for the texts of a past chapter, and 345 - 136 = 209 for
 * those of a step.
 */
const PAST_CHAPTER_MARGINS = 144

/**
 * Everything in front of the canvas: the texts, which are normal views so that they follow the learner's text size, and
 * the pulse of the active step.
 */
export function ShellMorphTextOverlay(props: OverlayProps) {
  const { frame, columnWidth, textVisibility, chainSteps, detailChainSteps, historyChapters = [] } = props
  const { goalsWidget, chapterDetail } = props
  const revealStyle = useAnimatedStyle(() => ({
    opacity: textVisibility ? ramp(textVisibility.get(), 0, REVEAL_END) : 1,
  }))
  const behindPracticeStyle = useAnimatedStyle(() => ({ opacity: frame.get().practice.behindOpacity }))
  // This is -1 if no step is active, and then no pulse is rendered. Index 0 is a valid step, hence
  // the `>= 0` check below. `Pulse` uses the index to look up the bubble in the frame's steps, so
  // `chainSteps` must have the same order as those.
  const activeIndex = chainSteps.findIndex(({ status }) => status === 'active')
  const stepWidth = Math.max(0, columnWidth - STEP_MARGINS)
  // `StepTexts` is rendered twice, for the card and for the past chapter's view. The second one
  // falls back to `chainSteps` when there are no detail steps.
  return (
    <Animated.View style={[StyleSheet.absoluteFill, revealStyle]}>
      <Animated.View style={[StyleSheet.absoluteFill, behindPracticeStyle]}>
        <HistoryTitle frame={frame} title={props.title} />
        <StackTexts frame={frame} chapters={historyChapters} width={Math.max(0, columnWidth - PAST_CHAPTER_MARGINS)} />
        {activeIndex >= 0 && <Pulse frame={frame} index={activeIndex} gate={props.pulseGate} />}
        <CardTexts {...props} />
        <StepTexts frame={frame} steps={chainSteps} width={stepWidth} />
        <ChapterTitle frame={frame} />
        <StepTexts frame={frame} steps={detailChainSteps ?? chainSteps} isPast width={stepWidth} />
        {chapterDetail && (
          <IntroTexts
            frame={frame}
            detail={chapterDetail}
            width={columnWidth}
            height={props.introTextHeight}
            onHeight={props.onIntroTextHeight}
          />
        )}
      </Animated.View>
      {goalsWidget && (
        <CanvasOverlayText
          frame={frame}
          place={({ goals: { box, opacity } }) => {
            'worklet'
            // Only the reveal and the frame's own opacity affect this title, because it has no
            // layer.
            return { x: box.x + CARD_PADDING, y: box.y + CARD_PADDING, opacity }
          }}
        >
          <AppText variant="bodyLabelM" style={textStyles.inverse}>
            {goalsWidget.title}
          </AppText>
        </CanvasOverlayText>
      )}
      <PracticeTexts {...props} />
    </Animated.View>
  )
}
