/*
 * Runs `useScreenQuery` on fake timers with a query that fails until `isDown` is cleared, and
 * records each state that the screen passes through.
 */
import { act, renderHook } from '@testing-library/react'
import { useScreenQuery } from './queryCache'
import { wait } from './waiting'

it('shows an error until there is data, the learner tries again, or opens the screen again', async () => {
  jest.useFakeTimers()
  let isDown = true
  const seen: string[] = []
  const openScreen = () =>
    renderHook(() => {
      const answer = useScreenQuery({
        queryKey: ['slow'],
        queryFn: async () => {
          await wait(1000)
          if (isDown) throw new Error('down')
          return 'answer'
        },
      })
      const now = answer.isPending ? 'waiting' : answer.isError ? 'failed' : `${answer.data}`
      if (seen.at(-1) !== now) seen.push(now)
      return answer
    })
  let screen = openScreen()
  // An attempt takes 1 s, and React Query pauses 1 s and then 2 s before its two retries, so the
  // error shows after about 6 s. The rest of the minute covers automatic repeats, which must not
  // bring back `waiting`.
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(seen).toEqual(['waiting', 'failed'])

  screen.unmount()
  seen.length = 0
  screen = openScreen()
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(seen).toEqual(['waiting', 'failed'])
  isDown = false
  act(() => screen.result.current.tryAgain())
  await act(() => jest.advanceTimersByTimeAsync(2000))
  expect(seen).toEqual(['waiting', 'failed', 'waiting', 'answer'])
})
