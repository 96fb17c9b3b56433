/*
 * Draws a square card with the streak count between two lines of text, an icon beside them and the
 * logo at the bottom. It depends only on `streak` and the localized texts.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { FONT_WEIGHTS } from '../controls/fonts'
import { StreakIcon } from '../controls/icons/StreakIcon'
import { Logo } from '../controls/Logo'
import { StyledText } from '../controls/StyledText'

/**
 * The padding leaves 312 of the 360 wide card. The icon takes 130 and the gap 10, so 172 remain
 * for the count, which shrinks to stay on one line.
 */
export function ShareStreakCard({ streak }: { streak: number }) {
  const { t } = useLocalization()
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <StyledText style={styles.line}>{t('progress.streak.imOnA')}</StyledText>
          <StyledText numberOfLines={1} adjustsFontSizeToFit style={styles.count}>
            {streak}
          </StyledText>
          <StyledText style={styles.line}>{t('progress.streak.dayLearningStreak')}</StyledText>
        </View>
        <StreakIcon width={130} />
      </View>
      <Logo width={125} />
    </View>
  )
}

/**
 * The size is fixed, so the card looks the same on small and large windows.
 */
const styles = StyleSheet.create({
  card: {
    width: 360,
    height: 360,
    justifyContent: 'space-between',
    padding: 24,
    borderRadius: 24,
    backgroundColor: classicColors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1 },
  line: { fontSize: 18, fontFamily: FONT_WEIGHTS.medium },
  count: { fontSize: 100, fontFamily: FONT_WEIGHTS.semibold },
})
