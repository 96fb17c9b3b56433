/*
 * Tests `useAutoListening` in two ways: the microphone switch with a mock function, and the
 * silence detection with a simulated signal. For the latter, the audio clock follows the fake
 * timers, and the analyser computes its samples from that clock.
 */
import { renderHook } from '@testing-library/react'
import type { LocalAudioTrack } from 'livekit-client'
import { type AutoListeningMode, useAutoListening } from './useAutoListening'

const track = { on() {}, off() {} } as unknown as LocalAudioTrack

/** The learner says a word that lasts from 0.1 s to 0.3 s. */
const isWordHeard = (seconds: number) => seconds > 0.1 && seconds < 0.3
const mockContext = {
  sampleRate: 48_000,
  get currentTime() {
    return performance.now() / 1000
  },
}
jest.mock('@/platform/sound/webAudio', () => ({
  sourceOfTrack: () => ({ context: mockContext, connect() {}, disconnect() {} }),
}))

class FakeAnalyserNode {
  getFloatTimeDomainData(samples: Float32Array) {
    const { currentTime, sampleRate } = mockContext
    // The last sample is the newest. At 48 kHz, a sample 4,800 places from the end is 0.1 s old.
    const timeOf = (index: number) => currentTime - (samples.length - index) / sampleRate
    samples.forEach((_, index) => {
      samples[index] = isWordHeard(timeOf(index)) ? 0.1 : 0
    })
  }
}

it('opens the microphone for the learner’s turn, and closes it after', () => {
  const setMicEnabled = jest.fn(async () => {})
  const { rerender } = renderHook(
    (mode: AutoListeningMode) => useAutoListening({ mode, localMicTrack: track, setMicEnabled, onSilence() {} }),
    { initialProps: 'mic-only' },
  )
  rerender('off')
  expect(setMicEnabled.mock.calls).toEqual([[true], [false]])
})

it('notices a short word while the device is busy', () => {
  jest.useFakeTimers({ now: 0 })
  // Taken after the fake timers are installed and before the spy, which would otherwise call
  // itself.
  const { setInterval } = globalThis
  // With 400 ms between checks, the 200 ms word can begin and end between two of them.
  jest.spyOn(globalThis, 'setInterval').mockImplementation((callback) => setInterval(callback, 400))
  Object.assign(globalThis, { AnalyserNode: FakeAnalyserNode })
  const onSilence = jest.fn()
  renderHook(() =>
    useAutoListening({ mode: 'auto-listen', localMicTrack: track, setMicEnabled: async () => {}, onSilence }),
  )
  jest.advanceTimersByTime(3000)
  expect(onSilence).toHaveBeenCalledTimes(1)
})
