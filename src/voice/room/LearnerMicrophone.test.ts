/*
 * Tests `LearnerMicrophone` against a fake room and track. `watchAudio` is mocked, so the tests
 * take the chunk callback from its last call and feed it sound by hand. `NEVER` stands for a room
 * that is not lost, or for a step that hangs.
 */
import type { LocalAudioTrack, Room } from 'livekit-client'
import { watchAudio } from '@/platform/sound/trackProcessors'
import { FakeMicrophone, FakeRoom } from '../testing/FakeRoom'
import { LearnerMicrophone } from './LearnerMicrophone'

jest.mock('@/platform/sound/trackProcessors', () => ({ watchAudio: jest.fn(async () => () => {}) }))

const NEVER = new Promise<never>(() => {})
const signalConnected = Promise.resolve()

it('does not wait long while LiveKit replaces an unplugged microphone, and records the new one', async () => {
  const track = new FakeMicrophone()
  const microphone = new LearnerMicrophone()
  microphone.isRecorded = true
  const room = new FakeRoom() as unknown as Room
  await microphone.publish(room, track as unknown as LocalAudioTrack, { signalConnected, roomLost: NEVER })

  // Muting now hangs, so the next line finishes only through the time limit of 500 ms.
  track.mute = () => new Promise(() => {})
  await microphone.setEnabled(false)

  await microphone.setEnabled(true)
  // The event must start a second recorder. Its callback keeps a chunk only while the microphone
  // is enabled.
  track.emit('restarted')
  jest.mocked(watchAudio).mock.lastCall?.[1]('heard')
  expect(watchAudio).toHaveBeenCalledTimes(2)
  expect(microphone.getRecording()).toBe('heard')
})

it('records only on request, and keeps no more than the last minute', async () => {
  jest.useFakeTimers()
  for (const isRecorded of [false, true]) {
    const microphone = new LearnerMicrophone()
    microphone.isRecorded = isRecorded
    const [room, track] = [new FakeRoom() as unknown as Room, new FakeMicrophone() as unknown as LocalAudioTrack]
    // Without this, the second round could not tell its own callback from an older one.
    jest.mocked(watchAudio).mockClear()
    await microphone.publish(room, track, { signalConnected, roomLost: NEVER })
    await microphone.setEnabled(true)
    for (const chunk of 'abc') {
      jest.mocked(watchAudio).mock.lastCall?.[1](chunk)
      jest.advanceTimersByTime(30_000)
    }
    // The chunks come at 0, 30 and 60 seconds. Adding "c" drops "a", which is then exactly 60
    // seconds old.
    expect(microphone.getRecording()).toBe(isRecorded ? 'bc' : '')
  }
})

it('closes the microphone if the room is lost before it is published', async () => {
  const track = new FakeMicrophone()
  const room = new FakeRoom()
  // Publishing never settles here, so only the rejected `roomLost` can end the wait.
  room.localParticipant.publishTrack = () => NEVER
  const roomLost = Promise.reject(new Error('lost'))
  const publishing = new LearnerMicrophone().publish(room as unknown as Room, track as unknown as LocalAudioTrack, {
    signalConnected,
    roomLost,
  })
  await expect(publishing).rejects.toThrow('lost')
  expect(track.open).toBe(false)
})
