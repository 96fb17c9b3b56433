import { act, renderHook } from '@testing-library/react'
import { notifyBrimoCoreEvent, subscribeBrimoTrigger } from '@/voice/useBrimoCoreStore'
import { useAttentionNudge } from './useAttentionNudge'

const IDLE = { idle: true, slideIndex: 0, occupied: false }

function waitAtHome() {
  jest.useFakeTimers()
  const nudges: string[] = []
  subscribeBrimoTrigger((trigger) => nudges.push(trigger))
  const { result, rerender } = renderHook(useAttentionNudge, { initialProps: IDLE })
  return {
    nudges,
    rerender,
    starting: () => result.current.starting,
    pass: (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds)),
    start: (action: () => void) => act(() => result.current.startAfterNudge(action)),
  }
}

it('nudges half a minute after the last change of the slide', async () => {
  const home = waitAtHome()
  await home.pass(20_000)
  home.rerender({ ...IDLE, slideIndex: 1 })
  await home.pass(29_000)
  expect(home.nudges).toEqual([])
  await home.pass(1000)
  expect(home.nudges).toEqual(['attention'])
})

it('holds a start back until the nudge is over, and says so until the conversation has ended', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(31_000)
  home.start(begin)
  expect(home.starting()).toBe(true)
  expect(begin).not.toHaveBeenCalled()

  act(() => notifyBrimoCoreEvent('interruptionComplete'))
  expect(begin).toHaveBeenCalledTimes(1)
  home.rerender({ ...IDLE, idle: false, occupied: true })
  expect(home.starting()).toBe(true)
  home.rerender(IDLE)
  expect(home.starting()).toBe(false)
})

it('starts after six seconds with a character that never reports', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(30_000)
  home.start(begin)
  await home.pass(6000)
  expect(begin).toHaveBeenCalledTimes(1)
})

it('frees the buttons when the slide changes under a waiting start', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(31_000)
  home.start(begin)
  home.rerender({ ...IDLE, slideIndex: 1 })
  await home.pass(10_000)
  expect(home.starting()).toBe(false)
  expect(begin).not.toHaveBeenCalled()
})
