/*
 * Puts a `CountIndicator` and a coloured label side by side, either bare or on a tinted pill. The
 * tile is smaller than the size requested here: "L" uses an "M" tile, while "M" and "S" both use
 * "S".
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { colors, primitive, radius } from '@/design/tokens'
import { CountIndicator, type IndicatorSize, type IndicatorType } from './CountIndicator'

type Props = { value: number; label: string; size?: IndicatorSize; type?: IndicatorType }

/** A number with a label. Sizes other than "S" have a coloured background. */
export function LabelIndicator({ value, label, size = 'L', type = 'pink' }: Props) {
  const isSmall = size === 'S'
  // The blue of the label depends on whether there is a pill behind it. Pink is the same in both
  // cases.
  const blue = isSmall ? primitive.brand.blue : colors.content.accent
  const labelColor = type === 'pink' ? colors.content.pink : blue
  return (
    <View style={[styles.row, isSmall ? styles.small : [styles.pill, pillColors[type]]]}>
      <CountIndicator value={value} size={size === 'L' ? 'M' : 'S'} type={type} />
      <AppText variant="bodyLabelM" maxFontSizeMultiplier={1} style={{ color: labelColor }}>
        {label}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  small: { gap: 12 },
  pill: { gap: 8, paddingVertical: 12, paddingLeft: 12, paddingRight: 20, borderRadius: radius.small },
})

/**
 * Indexed by `type`, so the keys must match `IndicatorType`.
 */
const pillColors = StyleSheet.create({
  pink: { backgroundColor: colors.surfaces.error },
  blue: { backgroundColor: colors.surfaces.user },
})
