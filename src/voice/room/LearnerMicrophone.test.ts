import type { LocalAudioTrack, Room } from 'livekit-client'
import { watchAudio } from '@/platform/trackProcessors'
import { FakeMicrophone, FakeRoom } from '../testing/FakeRoom'
import { LearnerMicrophone } from './LearnerMicrophone'

jest.mock('@/platform/trackProcessors', () => ({ watchAudio: jest.fn(async () => () => {}) }))

it('holds nobody back while an unplugged microphone gives way to another, and records that one', async () => {
  const track = new FakeMicrophone()
  const microphone = new LearnerMicrophone()
  await microphone.publish(new FakeRoom() as unknown as Room, track as unknown as LocalAudioTrack)

  track.mute = () => new Promise(() => {})
  await microphone.setEnabled(false)

  await microphone.setEnabled(true)
  track.emit('restarted')
  jest.mocked(watchAudio).mock.lastCall?.[1]('heard')
  expect(watchAudio).toHaveBeenCalledTimes(2)
  expect(microphone.getRecording()).toBe('heard')
})
