/*
 * Draws one month as rows of seven days and marks runs of consecutive practice as connected bars.
 * The shown month is state, and the arrows move it between the month of the sign-up and the
 * current one. On each render, the practiced days are merged into ranges, and each day looks up
 * the range that contains it. A day then needs only its range to know whether it is colored and
 * which of its corners are round.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { getPluralUnit, useLocalization } from '@/core/texts/useLocalization'
import { dayId, mergeConsecutiveDateRanges } from '@/core/time'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

/**
 * Starts with Sunday as 0, like `Date.getDay`. The numbers serve as keys of the weekday texts and
 * as offsets within a week, so both stay aligned.
 */
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6] as const

/** Shows the days with practice in one month. The learner can go back to the month in which they signed up. */
export function StreakCalendar({ practicedDays }: { practicedDays: Date[] }) {
  const { t, locale, nativeLanguage } = useLocalization()
  const { user } = useAuth()
  // Read once, so the marked day and the limit for going forward agree on every render.
  const [today] = useState(() => new Date())
  // Holds the first day of the month at local midnight throughout. The comparisons below and
  // `getWeeks` rely on that.
  const [month, setMonth] = useState(() => startOfMonth(new Date()))
  // Merges all days, not just those of the shown month, so a run that crosses the end of a month
  // stays one range.
  const practicedRanges = mergeConsecutiveDateRanges(practicedDays)
  // Counts entries, so a day that occurs twice in `practicedDays` would count twice.
  const dayCount = practicedDays.filter((day) => startOfMonth(day).getTime() === month.getTime()).length
  // For a sign-up on 20 March, the learner can go back from April but not from March. Without a
  // user, going back is disabled.
  const canGoBack = !!user && month > startOfMonth(new Date(user.created_at))
  const canGoForward = month < startOfMonth(today)
  // `Date` carries the overflow: month 11 plus 1 becomes January of the next year. Using day 1
  // avoids the jump that the 31st would cause in a shorter month.
  const changeMonth = (months: number) => setMonth(new Date(month.getFullYear(), month.getMonth() + months, 1))
  // Names the neighboring months, so that a screen reader announces where each arrow leads.
  const monthName = (offset: number) =>
    new Date(month.getFullYear(), month.getMonth() + offset, 1).toLocaleDateString(locale, { month: 'long' })
  // The lookup of a range compares day ids with `<=`, so their order has to match the order of the
  // dates.
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <PressableFeedback
          allowsQuickTaps
          aria-label={monthName(-1)}
          hitSlop={10}
          disabled={!canGoBack}
          onPress={() => changeMonth(-1)}
        >
          <Ionicons name="chevron-back" size={scaledFontSize(24)} />
        </PressableFeedback>
        <View style={styles.month}>
          <StyledText type="bigMedium">
            {month.toLocaleDateString(locale, { month: 'long', year: 'numeric' })}
          </StyledText>
          <StyledText type="small">
            {t('progress.streak.practicedDays', {
              days: dayCount,
              dayWord: getPluralUnit(dayCount, 'day', nativeLanguage),
            })}
          </StyledText>
        </View>
        <PressableFeedback
          allowsQuickTaps
          aria-label={monthName(1)}
          hitSlop={10}
          disabled={!canGoForward}
          onPress={() => changeMonth(1)}
        >
          <Ionicons name="chevron-forward" size={scaledFontSize(24)} />
        </PressableFeedback>
      </View>
      <View style={styles.week}>
        {WEEKDAYS.map((day) => (
          <View key={day} style={[styles.day, styles.weekday]}>
            <StyledText type="small" color="dark-grey">
              {t(`calendar.days.${day}`)}
            </StyledText>
          </View>
        ))}
      </View>
      {getWeeks(month).map((week) => (
        <View key={week[0]?.getTime()} style={styles.week}>
          {week.map((day) => (
            <Day
              key={day.getTime()}
              day={day}
              isInMonth={day.getMonth() === month.getMonth()}
              isToday={dayId(day) === dayId(today)}
              range={practicedRanges.find(({ startId, endId }) => startId <= dayId(day) && dayId(day) <= endId)}
            />
          ))}
        </View>
      ))}
    </View>
  )
}

/** Returns the weeks from Sunday to Saturday that contain days of the month. `month` is its first day. */
function getWeeks(month: Date) {
  // Day 0 of the next month is the last day of this one, for example 29 for February 2024.
  const monthLength = new Date(month.getFullYear(), month.getMonth() + 1, 0).getDate()
  // Can be zero or negative. If the month begins on a Wednesday, this is 1 - 3 = -2, which `Date`
  // resolves to the third-last day of the previous month.
  const firstSunday = 1 - month.getDay()
  // Counts the leading days too: 31 days from a Saturday need (6 + 31) / 7, rounded up to 6 weeks,
  // while 28 days from a Sunday need only 4.
  return Array.from({ length: Math.ceil((month.getDay() + monthLength) / 7) }, (_, week) =>
    WEEKDAYS.map((day) => new Date(month.getFullYear(), month.getMonth(), firstSunday + 7 * week + day)),
  )
}

type DayProps = {
  day: Date
  /**
   * False for the days of neighboring months that fill up the first and last week.
   */
  isInMonth: boolean
  isToday: boolean
  /** The consecutive days with practice to which this day belongs. */
  range: { startId: string; endId: string } | undefined
}

function Day({ day, isInMonth, isToday, range }: DayProps) {
  // Days outside the month stay uncolored even if they have practice, as they also appear in their
  // own month. The check for undefined lets the styles below read `range` directly.
  const isPracticed = isInMonth && range !== undefined
  // Later styles win, so practice on the current day replaces its grey background and round
  // corners. In a run from the 3rd to the 5th, the 3rd is round on the left, the 4th is square and
  // the 5th is round on the right. A run of one day gets both ends. A run that continues into the
  // next month keeps a straight edge.
  return (
    <View
      style={[
        styles.day,
        isToday && styles.today,
        isPracticed && styles.practiced,
        isPracticed && range.startId === dayId(day) && styles.first,
        isPracticed && range.endId === dayId(day) && styles.last,
      ]}
    >
      <StyledText type="small" color={isPracticed ? 'white' : !isInMonth || isToday ? 'grey' : 'black'}>
        {day.getDate()}
      </StyledText>
    </View>
  )
}

/**
 * Drops the day and the time, so two dates in the same month give equal timestamps.
 */
const startOfMonth = (date: Date) => new Date(date.getFullYear(), date.getMonth(), 1)

/**
 * Shared by the current day and the ends of a run, so their corners match.
 */
const ROUND = 12

/**
 * `practiced` has to set `borderRadius` to 0 to undo `today`. The radii of single corners in
 * `first` and `last` take precedence over it.
 */
const styles = StyleSheet.create({
  card: { gap: 4, padding: 16, borderWidth: 2, borderColor: classicColors['light-grey-3'], borderRadius: 24 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
  month: { alignItems: 'center' },
  week: { flexDirection: 'row' },
  day: { flex: 1, height: scaledFontSize(32), alignItems: 'center', justifyContent: 'center' },
  weekday: { height: scaledFontSize(30) },
  today: { borderRadius: ROUND, backgroundColor: classicColors['light-grey'] },
  practiced: { borderRadius: 0, backgroundColor: classicColors.orange },
  first: { borderTopLeftRadius: ROUND, borderBottomLeftRadius: ROUND },
  last: { borderTopRightRadius: ROUND, borderBottomRightRadius: ROUND },
})
