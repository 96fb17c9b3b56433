import { awakeNow } from './awakeNow'

it('leaves out a night that the device has slept in the middle of a talk', () => {
  jest.useFakeTimers()
  const startedAt = awakeNow()
  for (const seconds of [15, 15, 8 * 60 * 60, 15]) {
    jest.advanceTimersByTime(seconds * 1000)
    awakeNow()
  }
  expect(awakeNow() - startedAt).toBe(45_000)
})
