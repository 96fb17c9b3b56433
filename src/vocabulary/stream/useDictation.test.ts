/*
 * Checks the messages of a dictation that is cut off by the background, with permission and
 * recorder mocked.
 */
import { act, renderHook } from '@testing-library/react'
import { AppState } from 'react-native'
import { useDictation } from './useDictation'

jest.mock('@/voice/room/checkMicrophonePermission', () => ({ checkMicrophonePermission: async () => true }))
// The listener must return a subscription, because going to the background only ends a recording
// that has one.
jest.mock('@/voice/playback/audioPlayback', () => ({
  addRecordingListener: () => ({ remove() {} }),
  startRecording: async () => {},
  pauseRecording() {},
}))

it('informs the server that the recording has ended when the app goes to the background', async () => {
  // The spy has to exist before the hook renders, since the hook subscribes in an effect.
  const listen = jest.spyOn(AppState, 'addEventListener')
  const sendMessage = jest.fn()
  const { result } = renderHook(() => useDictation(sendMessage))
  await act(result.current.start)
  act(() => {
    for (const [, listener] of listen.mock.calls) listener('background')
  })
  expect(result.current.isOn).toBe(false)
  expect(sendMessage.mock.calls).toEqual([
    [{ type: 'start_audio_transcription' }],
    [{ type: 'stop_audio_transcription' }],
  ])
})
