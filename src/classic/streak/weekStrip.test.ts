import { getWeekStrip } from './weekStrip'

const wednesday = new Date(2025, 0, 15)

/** Writes the days as text: today in <>, and days of the streak with a tick. */
const draw = (streak: number, practicedToday: boolean) =>
  getWeekStrip(streak, practicedToday, wednesday)
    .map(({ weekday, isToday, isStreakDay }) => {
      const day = `${'SMTWTFS'[weekday]}${isStreakDay ? '✓' : ''}`
      return isToday ? `<${day}>` : day
    })
    .join(' ')

it.each([
  [3, true, 'M✓ T✓ <W✓> T F S S'],
  [3, false, 'S✓ M✓ T✓ <W> T F S'],
  [0, false, '<W> T F S S M T'],
  [10, true, 'M✓ T✓ <W✓> T F S S'],
  [10, false, 'M✓ T✓ <W> T F S S'],
])('shows the right seven days for a streak of %s (practised today: %s)', (streak, practicedToday, strip) =>
  expect(draw(streak, practicedToday)).toBe(strip),
)
