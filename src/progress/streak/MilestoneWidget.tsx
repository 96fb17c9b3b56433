/*
 * Draws a card with the streak icon, a title, and a progress bar with the remaining days beside
 * it. The parent calculates both values. The widget only limits the progress to the range from 0
 * to 1 and turns it into the width of the fill.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { StreakIcon } from '@/design/icons/StreakIcon'
import { clamp01 } from '@/design/motion/progress'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing, textStyles } from '@/design/tokens'

type MilestoneWidgetProps = {
  /** Progress from the previous milestone to the next one, from 0 to 1. */
  progress: number
  /**
   * Finished text including its unit, drawn as it is.
   */
  daysRemaining: string
}

/**
 * A streak of 8 days has a progress of 1/23 between the milestones 7 and 30, which fills about
 * 4.3% of the track.
 */
export function MilestoneWidget({ progress, daysRemaining }: MilestoneWidgetProps) {
  const { t } = useLocalization()
  return (
    <View style={styles.card}>
      <StreakIcon size={64} iconSize={32} />
      <View style={styles.column}>
        <AppText variant="bodyLabelL" numberOfLines={1} style={textStyles.inverse}>
          {t('widget.milestone.title')}
        </AppText>
        <View style={styles.row}>
          <View style={styles.track}>
            <View style={[styles.fill, { width: `${clamp01(progress) * 100}%` }]} />
          </View>
          <AppText variant="bodyLabelM" style={styles.days}>
            {daysRemaining}
          </AppText>
        </View>
      </View>
    </View>
  )
}

/**
 * The fill rounds only its left corners, so its right end is a straight edge. At 100%, the track's
 * hidden overflow gives that end its round shape.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[16],
    borderRadius: radius.medium,
    backgroundColor: colors.surfaces['accent-2'],
  },
  column: { flex: 1, gap: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  track: {
    flex: 1,
    height: spacing[16],
    borderRadius: radius.full,
    overflow: 'hidden',
    backgroundColor: primitive.brand.blue,
  },
  fill: {
    height: spacing[16],
    borderTopLeftRadius: radius.full,
    borderBottomLeftRadius: radius.full,
    backgroundColor: primitive.brand.yellow,
  },
  days: { color: colors.content['inverse-secondary'] },
})
