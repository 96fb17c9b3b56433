import { getLocales } from 'expo-localization'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import type { WeeklyVocabUsage } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { formatWeekRange } from '@/core/time'
import { screenSize } from '@/platform/screens/screenSize'
import { classicColors } from '../controls/colors'
import { fontStyles, scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

const MAX_BAR_HEIGHT = scaledFontSize(100)
const MIN_BAR_HEIGHT = scaledFontSize(5)
/** Space above and below a bar. */
const GAP = 4
const WORD_JOINER = '\u2060'
const LABEL_LINE = scaledFontSize(15)
/** Font size at which "23–29" fits its column. If it were larger, only the labels that don't fit would shrink. */
const LABEL_SIZE = Math.min(fontStyles.label.fontSize, screenSize().width * 0.03)

/** Shows a bar for each week. Even the smallest bar is visible. */
export function VocabBarGraph({ data }: { data: WeeklyVocabUsage[] }) {
  const { t } = useLocalization()
  const counts = data.map((week) => week.cumulative_vocab_count)
  const min = Math.min(...counts)
  const range = Math.max(...counts) - min || 1
  const locale = getLocales()[0]?.languageTag ?? 'en'
  // Allow a line break between month and days, but not after the dash.
  const formatWeek = (weekStart: string) => formatWeekRange(weekStart, locale).replace('–', `–${WORD_JOINER}`)
  return (
    <View style={styles.graph}>
      {data.map(({ week_start, cumulative_vocab_count: count }, index) => (
        <Bar
          key={week_start}
          label={index === data.length - 1 ? t('progress.now') : formatWeek(week_start)}
          value={count}
          height={((count - min) / range) * MAX_BAR_HEIGHT}
        />
      ))}
    </View>
  )
}

function Bar({ label, value, height }: { label: string; value: number; height: number }) {
  const animatedHeight = useSharedValue(MIN_BAR_HEIGHT)
  useEffect(() => {
    animatedHeight.set(withTiming(Math.max(height, MIN_BAR_HEIGHT), { duration: 500 }))
  }, [height, animatedHeight])
  const barStyle = useAnimatedStyle(() => ({ height: animatedHeight.get() }))
  return (
    <View style={styles.week}>
      <StyledText type="small" color="primary" numberOfLines={1} adjustsFontSizeToFit style={styles.count}>
        {value}
      </StyledText>
      <Animated.View style={[styles.bar, barStyle]} />
      <StyledText type="label" numberOfLines={2} adjustsFontSizeToFit maxFontSizeMultiplier={1} style={styles.label}>
        {label}
      </StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  graph: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 10,
    // Leaves room for the highest bar, its count and its label while the bars grow.
    minHeight: MAX_BAR_HEIGHT + 2 * fontStyles.small.fontSize + 2 * GAP,
  },
  week: { flex: 1, gap: GAP },
  bar: { borderRadius: 8, backgroundColor: classicColors.primary },
  count: { textAlign: 'center' },
  // All labels have the height of two lines, even if "Nov 2–8" needs only one. So all bars start at the same height.
  // Android rounds lines up to whole pixels. Without the added point, the text would shrink to fit.
  label: {
    alignSelf: 'center',
    maxWidth: scaledFontSize(40),
    height: LABEL_LINE * 2 + 1,
    marginHorizontal: -4,
    fontSize: LABEL_SIZE,
    lineHeight: LABEL_LINE,
    textAlign: 'center',
  },
})
