/*
 * Draws a value on a square gradient tile of fixed size and shrinks the font when the value has
 * too many characters for it.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { AppText } from '@/design/AppText'
import { colors, gradients, radius } from '@/design/tokens'
import { type TextVariant, typeScale } from '@/design/type'

/**
 * The keys define `IndicatorSize`, so a new entry here extends the type too. `satisfies` checks
 * the entries without widening their literal types.
 */
const SIZES = {
  S: { side: 32, borderRadius: 12, text: 'headingS' },
  M: { side: 40, borderRadius: 16, text: 'headingM' },
  L: { side: 72, borderRadius: radius.small, text: 'displayL' },
} as const satisfies Record<string, { side: number; borderRadius: number; text: TextVariant }>

/** How much of a digit's height its width is. */
const DIGIT_RATIO = 0.62
const MARGIN = 4

export type IndicatorSize = keyof typeof SIZES
export type IndicatorType = 'pink' | 'blue'

type Props = { value: number | string; size?: IndicatorSize; type?: IndicatorType }

/** A number on a coloured tile. */
export function CountIndicator({ value, size = 'L', type = 'pink' }: Props) {
  const { side, borderRadius, text } = SIZES[size]
  const { start, end } = gradients[type]
  // The tile has its size, whatever it counts.
  const fitting = (side - 2 * MARGIN) / (String(value).length * DIGIT_RATIO)
  // Shrinks the text but never enlarges it past its variant. In size S, "128" may take 32 - 2 * 4
  // = 24 points, so its limit is 24 / (3 * 0.62), about 12.9. An empty string gives Infinity,
  // which leaves the variant's size.
  const fontSize = Math.min(typeScale[text].fontSize, fitting)
  return (
    <LinearGradient
      colors={[start, end]}
      start={{ x: 1, y: 0 }}
      end={{ x: 0, y: 1 }}
      style={[styles.tile, { width: side, height: side, borderRadius }]}
    >
      <AppText variant={text} maxFontSizeMultiplier={1} style={[styles.value, { fontSize }]}>
        {value}
      </AppText>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  value: { color: colors.content.inverse, lineHeight: undefined },
})
