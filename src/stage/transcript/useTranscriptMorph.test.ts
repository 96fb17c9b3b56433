/*
 * Runs the morph hook and the analytics hook together on fake timers, and checks phase, progress
 * and reported events.
 */
import { act, renderHook } from '@testing-library/react'
import {
  closeTranscript,
  openTranscript,
  useTranscriptLifecycleAnalytics,
  useTranscriptMorph,
} from './useTranscriptMorph'

it('opens and closes, and reports this once even if the direction changes on the way', async () => {
  jest.useFakeTimers()
  const reported: string[] = []
  const { result } = renderHook(() => {
    useTranscriptLifecycleAnalytics((event) => reported.push(event))
    return useTranscriptMorph()
  })
  const moves = (action: () => void, milliseconds: number) =>
    act(async () => {
      action()
      await jest.advanceTimersByTimeAsync(milliseconds)
    })

  await moves(openTranscript, 100)
  // Only 100 ms after opening, the first spring is still running, so this interrupts it.
  await moves(closeTranscript, 50)
  await moves(openTranscript, 3000)
  expect(result.current.phase).toBe('open')
  expect(result.current.progress.get()).toBeCloseTo(1)

  await moves(closeTranscript, 400)
  expect(result.current.phase).toBe('closing')
  // Interrupts the closing spring. The 3000 ms afterwards show that its callback changes nothing
  // once the phase is idle.
  await moves(result.current.closeImmediate, 3000)
  expect(result.current.phase).toBe('idle')
  expect(result.current.progress.get()).toBe(0)
  expect(reported).toEqual(['transcript_opened', 'transcript_closed'])
})
