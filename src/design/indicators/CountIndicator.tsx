/*
 * Draws a short value in the middle of a gradient tile. `size` picks the side, corner radius and
 * text variant together, and `type` picks the gradient. The tile keeps its size whatever the value
 * is; the text shrinks to stay on one line.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet } from 'react-native'
import { AppText } from '../text/AppText'
import { colors, gradients, radius } from '../tokens'
import type { TextVariant } from '../type'

/**
 * `as const` keeps the variant names as literals, while `satisfies` checks that each is a real
 * `TextVariant`.
 */
const SIZES = {
  S: { side: 32, borderRadius: 12, text: 'headingS' },
  M: { side: 40, borderRadius: 16, text: 'headingM' },
  L: { side: 72, borderRadius: radius.small, text: 'displayL' },
} as const satisfies Record<string, { side: number; borderRadius: number; text: TextVariant }>

/**
 * Each name is also used as a key of `gradients`, so a new one needs a gradient there.
 */
export type IndicatorType = 'pink' | 'blue'

type Props = { value: number | string; size?: keyof typeof SIZES; type?: IndicatorType }

/** A number on a coloured tile. */
export function CountIndicator({ value, size = 'L', type = 'pink' }: Props) {
  // The text may be 8 narrower than the tile, which leaves 24, 32 or 64 for S, M and L. A longer
  // value is scaled down to that width.
  const { side, borderRadius, text } = SIZES[size]
  const { start, end } = gradients[type]
  return (
    <LinearGradient
      colors={[start, end]}
      start={{ x: 1, y: 0 }}
      end={{ x: 0, y: 1 }}
      style={[styles.tile, { width: side, height: side, borderRadius }]}
    >
      <AppText
        variant={text}
        // The tile has a fixed size, so its text must not grow with the system's font size.
        maxFontSizeMultiplier={1}
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.value, { width: side - 8 }]}
      >
        {value}
      </AppText>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  value: { textAlign: 'center', color: colors.content.inverse, lineHeight: undefined },
})
