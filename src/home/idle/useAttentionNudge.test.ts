/*
 * Checks when the nudge plays and how it delays a start, using fake timers. `waitAtHome` renders
 * the hook in the idle state and records the triggers it fires. The tests then advance the time,
 * change the props or send the character's event.
 */
import { act, renderHook } from '@testing-library/react'
import { notifyBrimoCoreEvent, subscribeBrimoTrigger } from '@/voice/tutor/useBrimoCoreStore'
import { useAttentionNudge } from './useAttentionNudge'

const IDLE = { idle: true, slideIndex: 0, occupied: false }

function waitAtHome() {
  // Has to precede `renderHook`, because the hook sets its interval on mount, and `pass` can't
  // advance a real timer.
  jest.useFakeTimers()
  const nudges: string[] = []
  subscribeBrimoTrigger((trigger) => nudges.push(trigger))
  const { result, rerender } = renderHook(useAttentionNudge, { initialProps: IDLE })
  return {
    nudges,
    rerender,
    // A function, because each render replaces `result.current` and a copied value would become
    // outdated.
    isStarting: () => result.current.isStarting,
    pass: (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds)),
    start: (action: () => void) => act(() => result.current.startAfterNudge(action)),
  }
}

it('plays the attention animation 30 seconds after the slide last changed', async () => {
  const home = waitAtHome()
  await home.pass(20_000)
  home.rerender({ ...IDLE, slideIndex: 1 })
  // Now 49 seconds after the mount, but 29 after the change. Without the restart, a nudge would
  // have played at 30 seconds.
  await home.pass(29_000)
  expect(home.nudges).toEqual([])
  await home.pass(1000)
  expect(home.nudges).toEqual(['attention'])
})

it('delays a start until the animation has ended, and shows "Starting" until the conversation has ended', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(31_000)
  home.start(begin)
  expect(home.isStarting()).toBe(true)
  expect(begin).not.toHaveBeenCalled()

  act(() => notifyBrimoCoreEvent('interruptionComplete'))
  expect(begin).toHaveBeenCalledTimes(1)
  // Leaving the idle state cancels the nudge, but `isStarting` stays true, because the pending
  // start has already run.
  home.rerender({ ...IDLE, idle: false, occupied: true })
  expect(home.isStarting()).toBe(true)
  home.rerender(IDLE)
  expect(home.isStarting()).toBe(false)
})

it('starts after 6 seconds if the character does not report the end of the animation', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(30_000)
  home.start(begin)
  await home.pass(6000)
  expect(begin).toHaveBeenCalledTimes(1)
})

it('enables the buttons again when the slide changes during a delayed start', async () => {
  const home = waitAtHome()
  const begin = jest.fn()
  await home.pass(31_000)
  home.start(begin)
  home.rerender({ ...IDLE, slideIndex: 1 })
  // Passes the 6-second limit of the nudge, so a timer that survived the cancellation would have
  // called `begin`.
  await home.pass(10_000)
  expect(home.isStarting()).toBe(false)
  expect(begin).not.toHaveBeenCalled()
})
