import { StyleSheet, View } from 'react-native'
import { getLevelProgress } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { ProgressCircle } from '@/design/ProgressCircle'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import type { LearnerLevel } from './useLevel'

/** The picture that a learner shares of their level. */
export function ShareLevelCard({ level, minutesSpeaking, lifetimeConvos }: LearnerLevel) {
  const { t } = useLocalization()
  return (
    <View style={styles.card}>
      <AppText variant="bodyLabelL" style={textStyles.inverse}>
        {t('settings.level')}
      </AppText>
      <ProgressCircle value={level} progress={getLevelProgress(level)} diameter={200} />
      <AppText variant="headingXl" style={[textStyles.inverse, styles.centered]}>
        {t(`settings.level.detail.${level}`)}
      </AppText>
      {minutesSpeaking && lifetimeConvos && (
        <View style={styles.stats}>
          <ShareStat value={minutesSpeaking} label={t('progress.minutesSpeaking')} />
          <ShareStat value={lifetimeConvos} label={t('progress.lifetimeConvos')} />
        </View>
      )}
    </View>
  )
}

function ShareStat({ value, label }: { value: string; label: string }) {
  return (
    <View style={styles.stat}>
      <AppText variant="headingL" style={textStyles.inverse}>
        {value}
      </AppText>
      <AppText variant="bodyLabelM" style={[styles.label, styles.centered]}>
        {label}
      </AppText>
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
  centered: { textAlign: 'center' },
  stats: { flexDirection: 'row', gap: spacing[16] },
  stat: {
    flex: 1,
    alignItems: 'center',
    gap: spacing[8],
    padding: spacing[16],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.inverse,
  },
  label: { color: colors.content['inverse-secondary'] },
})
