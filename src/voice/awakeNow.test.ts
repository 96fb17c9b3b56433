/*
 * Runs `awakeNow` on fake timers through three gaps of 15 s, which count, and one of 8 h, which
 * must not.
 */
import { awakeNow } from './awakeNow'

it('does not count the time in which the device sleeps during a talk', () => {
  jest.useFakeTimers()
  const startedAt = awakeNow()
  for (const seconds of [15, 15, 8 * 60 * 60, 15]) {
    jest.advanceTimersByTime(seconds * 1000)
    // Each call closes a gap. Without it, all the steps would merge into one long gap and be
    // dropped together.
    awakeNow()
  }
  expect(awakeNow() - startedAt).toBe(45_000)
})
