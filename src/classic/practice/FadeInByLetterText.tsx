import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentProps, type ComponentRef, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { arrangeWords } from '@/core/wordOrder'
import { useTextScale } from '@/design/type'
import { fontStyles } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

const DELAY_BETWEEN_LETTERS_MS = 40

type FadeInByLetterTextProps = Omit<ComponentProps<typeof StyledText>, 'children'> & { children: string }

/** A line of text that grows while the learner speaks. New letters fade in, and the line scrolls to its end. */
export function FadeInByLetterText({ children: text, type = 'body', ...props }: FadeInByLetterTextProps) {
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null)
  const [shown, setShown] = useState({ text: '', unchangedCount: 0 })
  // Set the state while rendering, not in an effect: new letters need their delay when they are mounted.
  if (shown.text !== text) setShown({ text, unchangedCount: countCommonStart(shown.text, text) })
  const { flexDirection, letters } = arrangeLetters(text)
  const isReversed = flexDirection === 'row-reverse'
  return (
    <View style={[styles.line, { height: fontStyles[type].fontSize * 1.4 * useTextScale() }]}>
      <ScrollView
        ref={scrollRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        // Text from right to left grows at the left edge, which is always visible.
        onContentSizeChange={() => isReversed || scrollRef.current?.scrollToEnd({ animated: true })}
        contentContainerStyle={[styles.letters, { flexDirection }]}
      >
        {letters.map((letter, index) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: a letter is identified by its position
            key={index}
            entering={FadeIn.delay(Math.max(0, index - shown.unchangedCount) * DELAY_BETWEEN_LETTERS_MS)}
          >
            <StyledText type={type} {...props}>
              {letter}
            </StyledText>
          </Animated.View>
        ))}
      </ScrollView>
      <LinearGradient
        colors={['#FFFFFF', '#FFFFFF1A']}
        start={isReversed ? RIGHT : LEFT}
        end={isReversed ? LEFT : RIGHT}
        style={[styles.edge, isReversed ? styles.rightEdge : styles.leftEdge]}
      />
    </View>
  )
}

/** Returns the letters, and the direction of their row: "row-reverse" if the text runs from right to left. */
function arrangeLetters(text: string) {
  const { flexDirection, phrases } = arrangeWords(splitLetters(text).map((letter) => ({ text: letter })))
  return { flexDirection, letters: phrases.map((phrase) => phrase.text) }
}

/** Returns how many letters at the start of both texts are the same. */
function countCommonStart(before: string, now: string) {
  const lettersBefore = splitLetters(before)
  const letters = splitLetters(now)
  const firstDifference = letters.findIndex((letter, index) => letter !== lettersBefore[index])
  return firstDifference < 0 ? letters.length : firstDifference
}

/** Keeps the letters of a word together from Hebrew to Thai in Unicode, because most of them join or have marks. */
const splitLetters = (text: string) => text.match(/[\u0590-\u0eff\u200c\u200d]+|.\p{M}*/gsu) ?? []

const LEFT = { x: 0, y: 0 }
const RIGHT = { x: 1, y: 0 }

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch' },
  letters: { flexGrow: 1, justifyContent: 'center' },
  edge: { position: 'absolute', top: 0, bottom: 0, width: 10, pointerEvents: 'none' },
  leftEdge: { left: 0 },
  rightEdge: { right: 0 },
})
