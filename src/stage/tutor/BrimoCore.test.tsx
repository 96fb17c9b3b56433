/*
 * Checks how the character follows the pose store, using a mocked animation view that hands over
 * either a fake player or a failure. The tests change the store and then look at the calls on the
 * player, or at the events that reach the store's subscribers.
 */
import { act, render } from '@testing-library/react'
import type { AnimationPlayer, AnimationViewProps } from '@/platform/drawing/animationPlayer'
import {
  showIdlePose,
  showListeningPose,
  showSpeakingPose,
  subscribeBrimoCoreEvent,
  useBrimoCoreStore,
} from '@/voice/tutor/useBrimoCoreStore'
import { BrimoCore } from './BrimoCore'

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockFileIsThere: boolean
const mockPlayer = {
  play: jest.fn(),
  pause: jest.fn(),
  playIfNeeded: jest.fn(),
  setBoolean: jest.fn(),
  fire: jest.fn(),
} satisfies AnimationPlayer
jest.mock('@/platform/drawing/AnimationView', () => ({
  AnimationView({ onReady, onFailure }: AnimationViewProps) {
    const { useEffect } = jest.requireActual<typeof import('react')>('react')
    // Runs once per mount, so `mockFileIsThere` must be set before `render`.
    useEffect(() => (mockFileIsThere ? onReady?.(mockPlayer) : onFailure?.()), [])
    return null
  },
}))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  // The store outlives a test, so the pose of the previous one must be undone.
  showIdlePose()
})
afterEach(() => jest.useRealTimers())

it('shows the pose of the store, even while playback is disabled', () => {
  mockFileIsThere = true
  showListeningPose()
  const { rerender } = render(<BrimoCore />)
  expect(mockPlayer.setBoolean).toHaveBeenCalledWith('listening', true)
  rerender(<BrimoCore playbackEnabled={false} />)
  expect(mockPlayer.pause).toHaveBeenCalled()
  // Forgets the calls made at mount, so that the last expectation covers only the pose change
  // during the pause.
  mockPlayer.playIfNeeded.mockClear()
  act(() => showIdlePose())
  expect(mockPlayer.setBoolean).toHaveBeenLastCalledWith('listening', false)
  expect(mockPlayer.playIfNeeded).not.toHaveBeenCalled()
})

it('requests a new report when speech stops and starts again immediately', () => {
  mockFileIsThere = true
  showSpeakingPose()
  render(<BrimoCore />)
  // Both changes happen before React renders again, so a component that compared rendered values
  // would see no difference. The store subscription sees each change and fires the trigger.
  act(() => {
    showIdlePose()
    showSpeakingPose()
  })
  expect(mockPlayer.fire).toHaveBeenCalledWith('speak')
})

it('sends the reports for which conversations wait, even if its file is missing', () => {
  mockFileIsThere = false
  const reported = jest.spyOn(console, 'error').mockReturnValue()
  const events: string[] = []
  const stop = subscribeBrimoCoreEvent((name) => events.push(name))
  render(<BrimoCore />)
  act(() => showSpeakingPose())
  act(() => useBrimoCoreStore.getState().fireTrigger('attention'))
  // The replacement player sends its events from timers of 0 ms, so they arrive only when the
  // timers run.
  act(() => jest.runAllTimers())
  expect(events).toEqual(['speakingReady', 'interruptionComplete'])
  expect(reported).toHaveBeenCalledWith('[tutor] The character could not be loaded')
  stop()
})
