/*
 * Checks times and dates as text, and the merging of days into ranges. Days are built in local
 * time, as the functions read them.
 */
import {
  convert24HourTo12Hour,
  convertSecondsToMinutesAndSeconds,
  formatDateFromTimestamp,
  formatWeekRange,
  mergeConsecutiveDateRanges,
  parseDate,
} from './time'

// Rounding comes before the split into minutes: 119.6 becomes 120, so "02:00". Rounding the rest
// alone would give "01:60".
it.each([
  [0, '00:00'],
  [65, '01:05'],
  [95.4, '01:35'],
  [119.6, '02:00'],
  [6000, '100:00'],
])('shows %s seconds as %s', (seconds, text) => {
  expect(convertSecondsToMinutesAndSeconds(seconds)).toBe(text)
})

// Hour 0 leaves 0 after `% 12`, which falls back to 12.
it.each([
  ['00:05', '12:05 AM'],
  ['12:30', '12:30 PM'],
  ['23:59', '11:59 PM'],
])('shows %s as %s', (time, text) => {
  expect(convert24HourTo12Hour(time)).toBe(text)
})

it('formats dates for the locale', () => {
  const day = new Date(2025, 2, 7).getTime()
  expect(formatDateFromTimestamp(day, 'en-US')).toBe('03/07/2025')
  expect(formatDateFromTimestamp(day, 'de')).toBe('07.03.2025')
  expect(formatWeekRange('2025-03-03', 'en')).toBe('Mar 3–9')
  // Six days after March 30 is April 5, but only the day of the end is written.
  expect(formatWeekRange('2025-03-30', 'en')).toBe('Mar 30–5')
  expect(formatWeekRange('2025-03-03', 'es')).toBe('3–9 mar')
})

it('throws an error for a date without digits', () => {
  expect(() => parseDate('soon')).toThrow('Invalid date format')
})

it('combines consecutive days, even when the clocks change', () => {
  // The repeated March 2 extends its range instead of opening another. March 3 is absent, so March
  // 4 starts anew.
  const days = ['2025-03-01', '2025-03-02', '2025-03-02', '2025-03-04', '2025-10-25', '2025-10-26', '2025-10-27']
  expect(mergeConsecutiveDateRanges(days.map(parseDate))).toEqual([
    { startId: '2025-03-01', endId: '2025-03-02' },
    { startId: '2025-03-04', endId: '2025-03-04' },
    { startId: '2025-10-25', endId: '2025-10-27' },
  ])
  expect(mergeConsecutiveDateRanges([])).toEqual([])
})
