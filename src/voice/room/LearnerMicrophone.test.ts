import type { LocalAudioTrack, Room } from 'livekit-client'
import { watchAudio } from '@/platform/trackProcessors'
import { FakeMicrophone, FakeRoom } from '../testing/FakeRoom'
import { LearnerMicrophone } from './LearnerMicrophone'

jest.mock('@/platform/trackProcessors', () => ({ watchAudio: jest.fn(async () => () => {}) }))

const NEVER = new Promise<never>(() => {})
const answered = Promise.resolve()

it('holds nobody back while an unplugged microphone gives way to another, and records that one', async () => {
  const track = new FakeMicrophone()
  const microphone = new LearnerMicrophone()
  const room = new FakeRoom() as unknown as Room
  await microphone.publish(room, track as unknown as LocalAudioTrack, { answered, lost: NEVER })

  track.mute = () => new Promise(() => {})
  await microphone.setEnabled(false)

  await microphone.setEnabled(true)
  track.emit('restarted')
  jest.mocked(watchAudio).mock.lastCall?.[1]('heard')
  expect(watchAudio).toHaveBeenCalledTimes(2)
  expect(microphone.getRecording()).toBe('heard')
})

it('closes again when its room is lost while it joins', async () => {
  const track = new FakeMicrophone()
  const room = new FakeRoom()
  room.localParticipant.publishTrack = () => NEVER
  const lost = Promise.reject(new Error('lost'))
  const publishing = new LearnerMicrophone().publish(room as unknown as Room, track as unknown as LocalAudioTrack, {
    answered,
    lost,
  })
  await expect(publishing).rejects.toThrow('lost')
  expect(track.open).toBe(false)
})
