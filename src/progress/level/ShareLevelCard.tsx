/*
 * Draws the level in a progress ring, the name of the level below it and, if available, the
 * lifetime statistics. The width is fixed and the height follows from the content, so the layout
 * of the image does not depend on the size of the device.
 */
import { StyleSheet, View } from 'react-native'
import { getLevelProgress } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { ProgressCircle } from '@/design/indicators/ProgressCircle'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import { LifetimeStats } from './LifetimeStats'
import type { LearnerLevel } from './useLearnerLevel'

/** The image with which learners share their level. */
export function ShareLevelCard({ level, ...stats }: LearnerLevel) {
  const { t } = useLocalization()
  // Both values are required, because LifetimeStats would draw a skeleton bar for a missing one,
  // and that bar would become part of the image.
  const hasStats = stats.minutesSpeaking !== undefined && stats.lifetimeConvos !== undefined
  return (
    <View style={styles.card}>
      <AppText variant="bodyLabelL" style={textStyles.inverse}>
        {t('settings.level')}
      </AppText>
      <ProgressCircle value={level} progress={getLevelProgress(level)} diameter={200} />
      <AppText variant="headingXl" style={[textStyles.inverse, textStyles.centered]}>
        {t(`settings.level.detail.${level}`)}
      </AppText>
      {hasStats && <LifetimeStats {...stats} variant="headingL" />}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 360,
    alignItems: 'center',
    gap: spacing[24],
    padding: spacing[24],
    overflow: 'hidden',
    borderRadius: radius.large,
    backgroundColor: colors.background.inverse,
  },
})
