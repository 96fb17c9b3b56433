/*
 * Draws the seven days from `getWeekStrip` as a row of weekday labels above circles, with a tick
 * in each day of the streak. The length comes from the prop, but whether today counts comes from
 * the store, so the two must agree. On a Wednesday, a streak of 3 ticks Monday to Wednesday if
 * today has practice, and Sunday to Tuesday if not.
 */
import { StyleSheet, View } from 'react-native'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { getWeekStrip } from './weekStrip'

/**
 * Black for today wins over orange for a streak day, so today stays recognisable even when it is
 * ticked. `weekday` counts from 0 for Sunday, and the text keys must follow the same numbering.
 */
export function WeeklyStreakProgress({ currentStreak }: { currentStreak: number }) {
  const { t } = useLocalization()
  const practicedToday = useUserStreakStore((store) => store.hasPracticedToday)
  return (
    <View style={styles.row}>
      {getWeekStrip(currentStreak, practicedToday).map(({ id, weekday, isToday, isStreakDay }) => (
        <View key={id} style={styles.day}>
          <StyledText type="smallBold" color={isToday ? 'black' : isStreakDay ? 'orange' : 'grey'}>
            {t(`calendar.days.${weekday}` as TextKey)}
          </StyledText>
          <View style={[styles.circle, isStreakDay && styles.ticked]}>
            {isStreakDay && <Ionicons name="checkmark" size={18} color="white" />}
          </View>
        </View>
      ))}
    </View>
  )
}

/**
 * Must stand above `styles`, which reads it as soon as the module loads.
 */
const DIAMETER = scaledFontSize(32)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 4, width: '100%' },
  day: { flex: 1, alignItems: 'center', gap: 4 },
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
  ticked: { backgroundColor: classicColors.orange },
})
