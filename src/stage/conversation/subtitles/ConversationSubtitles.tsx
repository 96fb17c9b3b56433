import { useRef } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { arrangeWords } from '@/core/wordOrder'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { tabletStyles } from '@/design/tokens'
import { isTablet, typeScale, useTextScale } from '@/design/type'
import { useSubtitleWordsStore } from '@/voice/tutor/useSubtitleWordsStore'
import { groupSubtitleTokens } from '@/words/groupSubtitleTokens'
import { getTextOpacity, type StageProgress } from '@/words/supporting/textFade'
import { SUBTITLES_PADDING, SubtitleWord } from './SubtitleWord'

/** Height of the area in which lines fade at the top and bottom of the box, as a fraction of the line height. */
const FEATHER = 0.6
export const SUBTITLES_FADE_MS = 150
const SCROLL_MS_PER_LINE = 440

type Props = StageProgress & {
  visible: boolean
}

/** Shows the tutor's words while it speaks. Two lines are visible. Older lines scroll up and fade out. */
export function ConversationSubtitles({ visible, progress, transcriptProgress }: Props) {
  const words = useSubtitleWordsStore((store) => store.words)
  const { flexDirection, phrases } = arrangeWords(groupSubtitleTokens(words).map((text) => ({ text })))
  const lineHeight = typeScale.headingL.lineHeight * useTextScale()
  const boxHeight = 2 * lineHeight
  const { offset, onRowLayout } = useRowOffset(lineHeight, boxHeight)
  const shown = useSwitchProgress(visible, { duration: SUBTITLES_FADE_MS }, { animateOnMount: true })

  const blockStyle = useAnimatedStyle(() => ({
    opacity: shown.get() * getTextOpacity({ progress, transcriptProgress }),
  }))
  const rowStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))

  return (
    <Animated.View style={[styles.block, isTablet && tabletStyles.contentColumn, blockStyle]}>
      <View style={[styles.box, { height: boxHeight }]}>
        <Animated.View style={[styles.row, { flexDirection }, rowStyle]} onLayout={onRowLayout}>
          {phrases.map(({ text }, index) => (
            <SubtitleWord
              // biome-ignore lint/suspicious/noArrayIndexKey: a group that gains a mark must stay the same view
              key={index}
              text={text}
              rowOffset={offset}
              lineHeight={lineHeight}
              feather={FEATHER * lineHeight}
              boxHeight={boxHeight}
            />
          ))}
        </Animated.View>
      </View>
    </Animated.View>
  )
}

/** Scrolls the row so that the newest lines are in the box. */
function useRowOffset(lineHeight: number, boxHeight: number) {
  const offset = useSharedValue(0)
  const rowHeight = useRef(0)

  const onRowLayout = (event: LayoutChangeEvent) => {
    const { height } = event.nativeEvent.layout
    // A single line is centred in the box; of more lines, the last two are visible.
    const target = height <= lineHeight + 1 ? (boxHeight - height) / 2 : boxHeight - height
    // Within an answer the row only grows. The first words of the next answer don't scroll in.
    const isNewAnswer = rowHeight.current === 0 || height < rowHeight.current
    if (isNewAnswer) offset.set(target)
    else {
      const lines = Math.abs(target - offset.get()) / lineHeight
      offset.set(withTiming(target, { duration: lines * SCROLL_MS_PER_LINE, easing: Easing.inOut(Easing.cubic) }))
    }
    rowHeight.current = height
  }
  return { offset, onRowLayout }
}

const styles = StyleSheet.create({
  block: { width: '100%', paddingHorizontal: SUBTITLES_PADDING },
  box: { width: '100%', overflow: 'hidden' },
  row: { width: '100%', flexWrap: 'wrap' },
})
