/*
 * Shows the words of the subtitle store in a box two lines high that follows the newest text. The
 * words are grouped into phrases, arranged by `arrangeWords`, and faded in one by one through
 * `useQueuedFade`. Whenever the content changes its size, the box scrolls to the end by itself,
 * because the learner can't scroll it. Hiding shrinks the box to height 0 but keeps the phrases
 * mounted, so they don't fade in again.
 */
import { type ComponentRef, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { arrangeWords } from '@/core/wordOrder'
import { useQueuedFade } from '@/design/motion/useQueuedFade'
import { useTextScale } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { useSubtitleWordsStore } from '@/voice/tutor/useSubtitleWordsStore'
import { groupSubtitleTokens } from '@/words/groupSubtitleTokens'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

const LINES = 2
const LINE_HEIGHT = scaledFontSize(23)
const LETTER_MS = 25

/** Two lines of subtitles for the tutor. Each word fades in at about the time when the tutor says it. */
export function AnimatedSubtitle({ visible }: { visible: boolean }) {
  const words = useSubtitleWordsStore((store) => store.words)
  const { flexDirection, phrases } = arrangeWords(groupSubtitleTokens(words).map((text) => ({ text })))
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null)
  // The height of the box must match the lines as they are drawn, or the second line would be cut.
  // A scaled line of 27.6 counts as 28, so the box is 56 high.
  const lineHeight = Math.ceil(LINE_HEIGHT * useTextScale()) // Android rounds lines up, too
  return (
    <Animated.View
      {...unreachableIf(!visible)}
      style={{
        ...styles.box,
        height: visible ? lineHeight * LINES : 0,
        opacity: visible ? 1 : 0,
        transitionProperty: ['height', 'opacity'],
        transitionDuration: 200,
      }}
    >
      <ScrollView
        ref={scrollView}
        scrollEnabled={false}
        showsVerticalScrollIndicator={false}
        onContentSizeChange={() => scrollView.current?.scrollToEnd()}
      >
        <View style={[styles.words, { flexDirection }]}>
          {phrases.map(({ text }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: words are only added at the end
            <SubtitlePhrase key={index} text={text} />
          ))}
        </View>
      </ScrollView>
    </Animated.View>
  )
}

function SubtitlePhrase({ text }: { text: string }) {
  // State keeps the value of the first render: a phrase that starts with 6 characters stays at 150
  // ms, even when a seventh is added.
  const [pauseMs] = useState(text.length * LETTER_MS) // a punctuation mark that is added later must not restart the fade
  const opacity = useQueuedFade(pauseMs)
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return (
    <Animated.View style={[styles.phrase, style]}>
      <StyledText type="bold" style={styles.word}>
        {text}
      </StyledText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: { width: '100%', maxWidth: 560, overflow: 'hidden' },
  words: { flexWrap: 'wrap' },
  phrase: { maxWidth: '100%' },
  word: { lineHeight: LINE_HEIGHT },
})
