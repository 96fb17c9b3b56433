/*
 * Draws one column per data point, with its value above a bar scaled to the largest value, and a
 * separate row of labels below. The card has a fixed height, computed from its text lines, gaps
 * and tallest bar.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, gradients, primitive, radius, spacing, textStyles } from '@/design/tokens'
import { TEXT_SCALE, typeScale } from '@/design/type'

const BARS_HEIGHT = 71
/**
 * Keeps a bar visible for weeks with few or no words.
 */
const MIN_BAR_HEIGHT = 8
const GAP = spacing[8]

/**
 * Counts the padding above and below, three lines of text (title, value, label), the tallest bar
 * and three gaps: two between the card's rows and one between a value and its bar. Update it when
 * the layout changes.
 */
export const ACTIVITY_WIDGET_HEIGHT = Math.round(
  2 * spacing[24] +
    (typeScale.bodyLabelM.lineHeight + 2 * typeScale.bodyLabelS.lineHeight) * TEXT_SCALE +
    BARS_HEIGHT +
    3 * GAP,
)

/**
 * `label` is also the React key in both rows, so it must be unique within the data.
 */
type ChartPoint = { value: number; label: string }

/** A bar chart with the number of saved words in each of the last weeks. */
export function ActivityWidget({ data }: { data: ChartPoint[] }) {
  const { t } = useLocalization()
  // At least 1, so that weeks without words don't divide zero by zero. Values of 0, 2 and 4 give
  // heights of 8, 35.5 and 71.
  const maxValue = Math.max(1, ...data.map(({ value }) => value))
  return (
    <PressableFeedback style={styles.card}>
      <AppText variant="bodyLabelM" style={textStyles.secondary}>
        {t('widget.activity.title')}
      </AppText>
      <View style={styles.columns}>
        {data.map(({ value, label }) => (
          <View key={label} style={styles.column}>
            <AppText variant="bodyLabelS" style={textStyles.primary}>
              {value}
            </AppText>
            <LinearGradient
              colors={[gradients.blue.start, gradients.blue.end]}
              start={{ x: 0.65, y: 0 }}
              end={{ x: 0.35, y: 1 }}
              style={[styles.bar, { height: Math.max(MIN_BAR_HEIGHT, (value / maxValue) * BARS_HEIGHT) }]}
            />
          </View>
        ))}
      </View>
      <View style={styles.labels}>
        {data.map(({ label }) => (
          <AppText key={label} variant="bodyLabelS" numberOfLines={1} adjustsFontSizeToFit style={styles.label}>
            {label}
          </AppText>
        ))}
      </View>
    </PressableFeedback>
  )
}

/**
 * Columns and labels share the same flex and gap, which keeps each label centered under its bar.
 */
const styles = StyleSheet.create({
  card: {
    gap: GAP,
    height: ACTIVITY_WIDGET_HEIGHT,
    padding: spacing[24],
    borderRadius: radius.large,
    backgroundColor: colors.surfaces.overlay,
  },
  columns: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: GAP },
  column: { flex: 1, alignItems: 'center', gap: GAP },
  bar: { width: '100%', borderRadius: 16 },
  labels: { flexDirection: 'row', gap: GAP },
  label: { flex: 1, textAlign: 'center', color: primitive.brand.blue },
})
