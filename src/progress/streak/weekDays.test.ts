/*
 * Checks `getWeekDays` on fixed dates, so that the results don't depend on the day the tests run.
 */
import { getWeekDays } from './weekDays'

/**
 * Months count from 0, so 5 is June. 1 June 2026 is a Monday.
 */
const MONDAY = new Date(2026, 5, 1)
const WEDNESDAY = new Date(2026, 5, 3)
const SUNDAY = new Date(2026, 5, 7)

// On Wednesday, a streak of 2 without practice today reaches back two days and marks Monday and
// Tuesday. On Monday, even 30 days mark nothing, because they all lie in earlier weeks.
it.each([
  { today: WEDNESDAY, streak: 10, practiced: true, lit: 'Mon Tue Wed' },
  { today: WEDNESDAY, streak: 1, practiced: true, lit: 'Wed' },
  { today: WEDNESDAY, streak: 2, practiced: false, lit: 'Mon Tue' },
  { today: MONDAY, streak: 30, practiced: false, lit: '' },
  { today: SUNDAY, streak: 3, practiced: true, lit: 'Fri Sat Sun' },
])('marks "$lit" as practiced', ({ today, streak, practiced, lit }) => {
  const days = getWeekDays(streak, 'en', practiced, today).filter((day) => day.active)
  expect(days.map((day) => day.label).join(' ')).toBe(lit)
})
