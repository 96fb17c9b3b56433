/*
 * Draws the pressable cards for level, vocabulary and streak. They read no user data themselves:
 * the owner passes in the values and decides where a press leads, and only the labels are looked
 * up here. The cards share one base style, and each adds its own arrangement.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { StreakIcon } from '@/design/icons/StreakIcon'
import { CountIndicator } from '@/design/indicators/CountIndicator'
import { clamp01 } from '@/design/motion/progress'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, elevation, gradients, primitive, radius, spacing, textStyles } from '@/design/tokens'

/**
 * `progress` is a fraction of the level, where 1 fills the bar.
 */
type LevelProps = { level: number; progress: number; onPress: () => void }

export function LevelProgressWidget({ level, progress, onPress }: LevelProps) {
  const { t } = useLocalization()
  // The points given to the gradient run it from the top right corner to the bottom left, so
  // `start` is the colour at the growing end of the bar.
  const { start, end } = gradients.blue
  // The fraction becomes a width in percent, for example 0.35 becomes 35%. The clamp keeps a value
  // outside the range from giving an invalid or too wide bar.
  return (
    <PressableFeedback onPress={onPress} style={[styles.card, styles.level]}>
      <View style={styles.levelRow}>
        <CountIndicator value={level} size="S" type="blue" />
        <AppText variant="bodyLabelM" style={[textStyles.brand, styles.rest]}>
          {t('widget.level.title')}
        </AppText>
      </View>
      <View style={styles.track}>
        <LinearGradient
          colors={[start, end]}
          start={{ x: 1, y: 0 }}
          end={{ x: 0, y: 1 }}
          style={[styles.fill, { width: `${100 * clamp01(progress)}%` }]}
        />
      </View>
    </PressableFeedback>
  )
}

/**
 * `count` may also be a text, so that the owner can pass a placeholder while the number is
 * unknown.
 */
export function VocabWidget({ count, onPress }: { count: number | string; onPress: () => void }) {
  const { t } = useLocalization()
  return (
    <PressableFeedback onPress={onPress} style={[styles.card, styles.vocab]}>
      <CountIndicator value={count} />
      <AppText variant="bodyLabelM" style={[textStyles.secondary, textStyles.centered]}>
        {t('widget.vocab.newVocab')}
      </AppText>
    </PressableFeedback>
  )
}

export function StreakWidget({ days, onPress }: { days: number | string; onPress: () => void }) {
  const { t } = useLocalization()
  // Only the number 1 selects the singular label. 0 and a placeholder text take the plural one.
  return (
    <PressableFeedback onPress={onPress} style={[styles.card, styles.streak]}>
      <StreakIcon size={56} />
      <View style={styles.days}>
        <AppText variant="displayL" style={textStyles.primary}>
          {days}
        </AppText>
        <AppText variant="bodyLabelM" style={[textStyles.secondary, styles.rest, styles.right]}>
          {t(days === 1 ? 'new.streak.dayStreak' : 'widget.streak.daysStreak')}
        </AppText>
      </View>
    </PressableFeedback>
  )
}

/**
 * `level` and `vocab` have `flex: 1` so that they share a row equally. `streak` has none because
 * it takes a whole row. The fill rounds only its left corners, and at full width the track's
 * hidden overflow rounds the right ones.
 */
const styles = StyleSheet.create({
  card: {
    padding: spacing[24],
    borderRadius: radius.medium,
    backgroundColor: colors.surfaces.default,
    ...elevation.default,
  },
  rest: { flex: 1 },
  right: { textAlign: 'right' },
  level: { flex: 1, justifyContent: 'center', gap: spacing[24] },
  levelRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  track: { height: 40, borderRadius: radius.full, overflow: 'hidden', backgroundColor: primitive.cream[200] },
  fill: { height: '100%', borderTopLeftRadius: radius.full, borderBottomLeftRadius: radius.full },
  vocab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  streak: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  days: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
})
