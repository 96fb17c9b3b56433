/*
 * Shows one word as a link that passes itself and its sentence to the callback. Local state
 * follows the finger, to colour the word while it is pressed.
 */
import { useState } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { AppText } from '@/design/text/AppText'
import { colors } from '@/design/tokens'
import type { TextVariant } from '@/design/type'
import { wordLink } from './wordLink'

type Props = {
  token: string
  /** The sentence that contains the word. */
  context: string
  color?: string
  variant?: TextVariant
  style?: StyleProp<TextStyle>
  onWordPress: (token: string, context: string) => void
}

export function TappableWord({ token, context, color, variant, style, onWordPress }: Props) {
  const [pressed, setPressed] = useState(false)
  // The accent colour wins over a highlight during a press. If color is undefined, no colour is
  // added at rest, so the one in style applies.
  const shownColor = pressed ? colors.content.accent : color
  return (
    <AppText
      variant={variant}
      suppressHighlighting
      {...wordLink(() => onWordPress(token, context))}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      style={[style, shownColor !== undefined && { color: shownColor }]}
    >
      {token}
    </AppText>
  )
}
