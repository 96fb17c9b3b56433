/*
 * Draws a labelled bar for the next streak milestone. `getMilestoneProgress` derives the numbers
 * from the streak alone, and the component only lays them out and chooses the words.
 */
import { StyleSheet, View } from 'react-native'
import { getPluralUnit, useLocalization } from '@/core/texts/useLocalization'
import { getMilestoneProgress } from '@/progress/streak/milestones'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { ProgressBar } from '../controls/ProgressBar'
import { StyledText } from '../controls/StyledText'

/** Shows the progress towards the next milestone. Renders nothing after the last one. */
export function StreakGoal({ streak }: { streak: number }) {
  const { t, nativeLanguage } = useLocalization()
  const next = getMilestoneProgress(streak)
  if (!next) return null
  // `target` labels the end of the bar and `progress` fills it. `remaining` is used twice in the
  // last line: as the number, and to choose the form of the word for day that fits it.
  const { target, remaining, progress } = next
  return (
    <View style={styles.goal}>
      <StyledText type="bold">{t('progress.streak.nextMilestone')}</StyledText>
      <View style={styles.row}>
        <View style={styles.bar}>
          <ProgressBar progress={progress} color={classicColors.orange} height={scaledFontSize(12)} />
        </View>
        <StyledText type="smallBold">{t('progress.streak.days', { count: target })}</StyledText>
      </View>
      <StyledText type="small" color="dark-grey" style={styles.centered}>
        {t('progress.streak.daysToGo', { days: remaining, dayWord: getPluralUnit(remaining, 'day', nativeLanguage) })}
      </StyledText>
    </View>
  )
}

/**
 * The bar takes the width that the milestone label leaves, so a longer label shortens the bar.
 */
const styles = StyleSheet.create({
  goal: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bar: { flex: 1 },
  centered: { textAlign: 'center' },
})
