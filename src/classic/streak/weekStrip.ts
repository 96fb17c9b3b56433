type StripDay = { id: string; weekday: number; isToday: boolean; isStreakDay: boolean }

/**
 * Returns the seven days to show. They begin with the first day of the streak or, if it has seven days or more, with
 * Monday of this week.
 */
export function getWeekStrip(currentStreak: number, practicedToday: boolean, now = new Date()): StripDay[] {
  const lastPractice = practicedToday ? 0 : -1
  const streakStart = lastPractice - currentStreak + 1
  const monday = -((now.getDay() + 6) % 7)
  const first = currentStreak >= 7 ? monday : streakStart
  return Array.from({ length: 7 }, (_, index) => {
    const offset = first + index
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset)
    return {
      id: day.toDateString(),
      weekday: day.getDay(),
      isToday: offset === 0,
      isStreakDay: offset >= streakStart && offset <= lastPractice,
    }
  })
}
