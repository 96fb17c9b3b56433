type StripDay = { id: string; weekday: number; isToday: boolean; isStreakDay: boolean }

/**
 * Returns the seven days to show. They begin with the first day of the streak or, if it has seven days or more, with
 * Monday of this week.
 */
export function getWeekStrip(currentStreak: number, practicedToday: boolean, now = new Date()): StripDay[] {
  // Offsets are in days from today.
  const lastPracticeOffset = practicedToday ? 0 : -1
  const streakStartOffset = lastPracticeOffset - currentStreak + 1
  const mondayOffset = -((now.getDay() + 6) % 7)
  const firstOffset = currentStreak >= 7 ? mondayOffset : streakStartOffset
  return Array.from({ length: 7 }, (_, index) => {
    const offset = firstOffset + index
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset)
    return {
      id: day.toDateString(),
      weekday: day.getDay(),
      isToday: offset === 0,
      isStreakDay: offset >= streakStartOffset && offset <= lastPracticeOffset,
    }
  })
}
