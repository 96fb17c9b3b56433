/*
 * Draws a gap in a sentence as a pill that fades between dots and a word. An invisible copy of the
 * answer gives the pill its size, and the two visible layers lie on top without affecting it. One
 * progress value drives both layers, and the last word is kept so that it can fade out after the
 * value is removed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { AppText } from '@/design/text/AppText'
import { primitive, radius, spacing } from '@/design/tokens'
import type { TextVariant } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { BlankDots } from './fill-blanks/BlankDots'
import { TappableWord } from './TappableWord'

const REVEAL = { duration: 320 }

/** Width of a blank without its answer. */
export const BLANK_PADDING = 2 * spacing[16]

type Props = {
  variant: TextVariant
  answer: string
  /** The text to show. Without it, the blank contains dots. */
  value?: string
  isWrong?: boolean
  context?: string
  onWordPress?: (word: string, context: string) => void
}

/** A blank in a sentence. It is always as wide as its answer. */
export function BlankPill({ variant, answer, value, isWrong = false, context, onWordPress }: Props) {
  const isFilled = value !== undefined
  const word = useLastDefined(value)
  const revealProgress = useSwitchProgress(isFilled, REVEAL)
  // The two opacities add up to 1: at a progress of 0.25, the dots have 0.75 and the word 0.25.
  const dotsStyle = useAnimatedStyle(() => ({ opacity: 1 - revealProgress.get() }))
  const wordStyle = useAnimatedStyle(() => ({ opacity: revealProgress.get() }))
  const look = isWrong ? LOOKS.miss : LOOKS.normal
  // Follows `value`, not the kept word, so a word that is fading out can no longer be tapped.
  const isTappable = isFilled && onWordPress

  return (
    <View style={[styles.pill, { backgroundColor: look.background }]}>
      <AppText aria-hidden variant={variant} style={[styles.word, styles.size]}>
        {answer}
      </AppText>
      <Animated.View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.layer, dotsStyle]}>
        <BlankDots answer={answer} />
      </Animated.View>
      <Animated.View
        pointerEvents="box-none"
        {...unreachableIf(!isFilled)}
        style={[StyleSheet.absoluteFill, styles.layer, wordStyle]}
      >
        {isTappable ? (
          <TappableWord
            token={word}
            context={context ?? word}
            color={look.word}
            variant={variant}
            style={styles.word}
            onWordPress={onWordPress}
          />
        ) : (
          <AppText variant={variant} style={[styles.word, { color: look.word }]}>
            {word}
          </AppText>
        )}
      </Animated.View>
    </View>
  )
}

/** Returns the last value that was defined, so that the word stays visible while it fades out. */
function useLastDefined(value?: string) {
  const [last, setLast] = useState(value ?? '')
  // Setting state during render makes React render again before it draws. The comparison ends this
  // after one repeat. If the value goes from "sol" to undefined, `last` still holds "sol". A blank
  // that was never filled gives an empty string.
  if (value !== undefined && value !== last) setLast(value)
  return value ?? last
}

const LOOKS = {
  normal: { background: primitive.blues[100], word: primitive.blues[400] },
  miss: { background: primitive.neutrals['grey-100'], word: primitive.neutrals.black },
}

/**
 * `BLANK_PADDING` counts both sides, so each side gets half. The layers repeat the padding because
 * absolutely filled views ignore that of the pill, and without it a word would have more room than
 * the answer that sets the width.
 */
const styles = StyleSheet.create({
  pill: {
    maxWidth: '100%',
    minHeight: 44,
    minWidth: 44,
    justifyContent: 'center',
    paddingHorizontal: BLANK_PADDING / 2,
    borderRadius: radius.large,
  },
  word: { maxWidth: '100%', textAlign: 'center' },
  size: { opacity: 0 },
  layer: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: BLANK_PADDING / 2 },
})
