import { act, renderHook } from '@testing-library/react'
import { useScreenQuery } from './queryCache'
import { wait } from './waiting'

it('shows an error until there is data or the learner tries again', async () => {
  jest.useFakeTimers()
  let isDown = true
  const seen: string[] = []
  const screen = renderHook(() => {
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
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(seen).toEqual(['waiting', 'failed'])
  isDown = false
  act(() => screen.result.current.tryAgain())
  await act(() => jest.advanceTimersByTimeAsync(2000))
  expect(seen).toEqual(['waiting', 'failed', 'waiting', 'answer'])
})

it('tells data of an earlier visit to the screen from the first response of this visit', async () => {
  jest.useFakeTimers()
  let conversations = 0
  const visit = async () => {
    const seen: string[] = []
    const { unmount } = renderHook(() => {
      const { data, isAwaited } = useScreenQuery({
        queryKey: ['visits'],
        queryFn: () => wait(1000).then(() => conversations++),
        refetchOnMount: 'always',
      })
      seen.push(`${data} ${isAwaited ? 'awaited' : 'known'}`)
    })
    await act(() => jest.advanceTimersByTimeAsync(2000))
    unmount()
    return seen
  }
  expect(await visit()).toEqual(['undefined awaited', '0 known'])
  expect(await visit()).toEqual(['0 awaited', '1 known'])
})
