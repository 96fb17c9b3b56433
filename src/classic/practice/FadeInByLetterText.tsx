import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentProps, type ComponentRef, useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useTextScale } from '@/design/type'
import { fontStyles } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

type FadeInByLetterTextProps = Omit<ComponentProps<typeof StyledText>, 'children'> & {
  children: string
  delayBetweenLetters?: number
}

/** A line of text that grows while the learner speaks. New letters fade in, and the line scrolls to its end. */
export function FadeInByLetterText({
  children: text,
  delayBetweenLetters = 40,
  type = 'body',
  ...props
}: FadeInByLetterTextProps) {
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null)
  const [shown, setShown] = useState({ text: '', unchangedCount: 0 })
  // Set the state while rendering, not in an effect: new letters need their delay when they are mounted.
  if (shown.text !== text) setShown({ text, unchangedCount: countCommonStart(shown.text, text) })
  useEffect(() => {
    const timer = setTimeout(() => scrollRef.current?.scrollToEnd({ animated: true }), 0)
    return () => clearTimeout(timer)
  }, [text])
  return (
    <View style={[styles.line, { height: fontStyles[type].fontSize * 1.4 * useTextScale() }]}>
      <ScrollView
        ref={scrollRef}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.letters}
      >
        {[...text].map((letter, index) => (
          <Animated.View
            // biome-ignore lint/suspicious/noArrayIndexKey: a letter is identified by its position
            key={index}
            entering={FadeIn.delay(Math.max(0, index - shown.unchangedCount) * delayBetweenLetters)}
          >
            <StyledText type={type} {...props}>
              {letter === ' ' ? '\u00a0' : letter}
            </StyledText>
          </Animated.View>
        ))}
      </ScrollView>
      <LinearGradient colors={['#FFFFFF', '#FFFFFF1A']} start={LEFT} end={RIGHT} style={styles.edge} />
    </View>
  )
}

function countCommonStart(before: string, now: string) {
  const letters = [...before]
  const firstDifference = [...now].findIndex((letter, index) => letter !== letters[index])
  return firstDifference < 0 ? [...now].length : firstDifference
}

const LEFT = { x: 0, y: 0 }
const RIGHT = { x: 1, y: 0 }

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch' },
  letters: { flexGrow: 1, justifyContent: 'center' },
  edge: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 10, pointerEvents: 'none' },
})
