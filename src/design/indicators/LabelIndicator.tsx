/*
 * Draws a pill that holds a `CountIndicator` and a label next to it. `type` picks the background
 * and label colours here and is also passed on to the counter, so all three change together.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../text/AppText'
import { colors, radius } from '../tokens'
import { CountIndicator, type IndicatorType } from './CountIndicator'

type Props = { value: number; label: string; type?: IndicatorType }

/** A number with a label, on a coloured background. */
export function LabelIndicator({ value, label, type = 'pink' }: Props) {
  const labelColor = type === 'pink' ? colors.content.pink : colors.content.accent
  return (
    <View style={[styles.pill, pillColors[type]]}>
      <CountIndicator value={value} size="M" type={type} />
      <AppText
        variant="bodyLabelM"
        maxFontSizeMultiplier={1}
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.label, { color: labelColor }]}
      >
        {label}
      </AppText>
    </View>
  )
}

/**
 * Both the pill and its label may shrink. In a narrow row the label gives up width and its font
 * gets smaller, instead of pushing the counter out.
 */
const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    paddingVertical: 12,
    paddingLeft: 12,
    paddingRight: 20,
    borderRadius: radius.small,
  },
  label: { flexShrink: 1 },
})

/**
 * Looked up with `type`, so the keys must match its values.
 */
const pillColors = StyleSheet.create({
  pink: { backgroundColor: colors.surfaces.error },
  blue: { backgroundColor: colors.surfaces.user },
})
