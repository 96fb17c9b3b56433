/*
 * Draws the single tokens of a text as nested text elements. A word can be bold, masked,
 * highlighted and pressed at once, and the order of the styles decides which wins. Visible words
 * react to a tap with a haptic and then the caller's action.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { triggerHaptic } from '@/platform/touch/haptics'
import { wordLink } from '@/words/wordLink'
import { classicColors } from '../controls/colors'
import { FONT_WEIGHTS } from '../controls/fonts'
import { applyAlphaToColor } from '../controls/shades'

/** A coloured background that marks the place of a word. With `hidden`, the word itself is invisible. */
export type Mask = { hidden: boolean; color?: string }

type TappableWordProps = {
  token: string
  isHighlighted: boolean
  isBold?: boolean
  mask?: Mask
  onPress: () => void
}

// Use React Native's `Text` here, because it inherits the size and colour of the surrounding text.

export function TappableWord({ token, isHighlighted, isBold, mask, onPress }: TappableWordProps) {
  // This state replaces the platform's own press highlight, which is suppressed below. The hook
  // stands before the early return for hidden words, because a word can be revealed later and the
  // order of hooks must not change.
  const [isPressed, setIsPressed] = useState(false)
  // Used when the mask has no colour of its own: a light tint of the primary colour behind a
  // highlighted word, grey behind others.
  const defaultMaskColor = isHighlighted ? applyAlphaToColor(classicColors.primary, 0.2) : classicColors['light-grey']
  const style = [
    isBold && styles.bold,
    mask && { backgroundColor: mask.color ?? defaultMaskColor },
    isHighlighted && styles.highlighted,
  ]
  // A hidden word gets no press handlers, so a tap cannot explain it and give it away. The token
  // is still laid out, so the gap has the word's width and the line does not move on reveal.
  // `styles.hidden` comes last to override the highlight colour.
  if (mask?.hidden) return <Text style={[style, styles.hidden]}>{token}</Text>
  return (
    <Text
      suppressHighlighting
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      {...wordLink(() => {
        triggerHaptic('medium')
        onPress()
      })}
      style={[style, isPressed && styles.pressed]}
    >
      {token}
    </Text>
  )
}

export function NonWordToken({ token, isHighlighted }: Pick<TappableWordProps, 'token' | 'isHighlighted'>) {
  return <Text style={isHighlighted && styles.highlighted}>{token}</Text>
}

/**
 * `pressed` is applied after the mask, so its background replaces the mask's while the finger is
 * down. `hidden` uses a colour with zero alpha, which leaves the mask's background visible.
 */
const styles = StyleSheet.create({
  bold: { fontFamily: FONT_WEIGHTS.bold },
  pressed: { backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  highlighted: { color: classicColors.primary },
  hidden: { color: '#FFFFFF00' },
})
