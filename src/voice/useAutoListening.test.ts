/*
 * Checks that a change of mode reaches `setMicEnabled`: 'mic-only' calls it with true, the later
 * 'off' with false, and no further call is made.
 */
import { renderHook } from '@testing-library/react'
import type { LocalAudioTrack } from 'livekit-client'
import { type AutoListeningMode, useAutoListening } from './useAutoListening'

it('opens the microphone for the learner’s turn, and closes it after', () => {
  const setMicEnabled = jest.fn(async () => {})
  const { rerender } = renderHook(
    (mode: AutoListeningMode) =>
      useAutoListening({ mode, localMicTrack: {} as LocalAudioTrack, setMicEnabled, onSilence() {} }),
    { initialProps: 'mic-only' },
  )
  rerender('off')
  expect(setMicEnabled.mock.calls).toEqual([[true], [false]])
})
