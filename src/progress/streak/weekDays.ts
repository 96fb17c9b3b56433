type WeekDay = { label: string; active: boolean; isToday: boolean }

/** Returns the days of this week from Monday on. Days that the streak covers are `active`. */
export function getWeekDays(streak: number, locale: string, practicedToday: boolean, date = new Date()): WeekDay[] {
  const today = (date.getDay() + 6) % 7
  const daysBefore = practicedToday ? streak - 1 : streak
  return Array.from({ length: 7 }, (_, day) => {
    const daysAgo = today - day
    const isBeforeToday = daysAgo > 0
    return {
      label: new Date(2024, 0, 1 + day).toLocaleDateString(locale, { weekday: 'short' }), // 1 January 2024 was a Monday
      active: daysAgo === 0 ? practicedToday : isBeforeToday && daysAgo <= daysBefore,
      isToday: daysAgo === 0,
    }
  })
}
