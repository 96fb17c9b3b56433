/*
 * Runs `VoiceRoom` on a fake SDK, mostly to check what happens when joining, leaving and recording
 * overlap. `soundUsers` is real, so the tests see through the mocked `enterAudioMode` whether the
 * shared audio session was kept or went idle. Other tests emit room events by hand and read the
 * resulting state.
 */
import { RoomEvent } from 'livekit-client'
import { enterAudioMode } from '@/platform/sound/audioSession'
import { holdSound, releaseSound } from '../playback/soundUsers'
import { FakeRoom } from '../testing/FakeRoom'
import { VoiceRoom } from './VoiceRoom'

jest.mock('@/platform/sound/voiceRoomSdk', () => jest.requireActual('../testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/sound/trackProcessors', () => ({ watchAudio: async () => () => {} }))
jest.mock('@/platform/sound/audioSession', () => ({ enterAudioMode: jest.fn(async () => {}) }))

it('keeps the audio session for the next room when a room is left while it is being joined', async () => {
  const [closed, next] = [new VoiceRoom(), new VoiceRoom()]
  let finishJoining = () => {}
  FakeRoom.gate = new Promise((resolve) => {
    finishJoining = resolve
  })
  // `disconnect` waits for this join and swallows its rejection, so the promise can be ignored
  // here.
  void closed.connect('closed')
  const left = closed.disconnect()
  const joined = next.connect('next')
  finishJoining()
  await Promise.all([left, joined])
  // The second room already holds the sound when the first releases it, so the mode does not fall
  // back to idle.
  expect(enterAudioMode).toHaveBeenLastCalledWith('livekit')

  await next.disconnect()
  expect(enterAudioMode).toHaveBeenLastCalledWith('idle')
})

it('cancels a join even before its room was created', async () => {
  FakeRoom.gate = new Promise(() => {})
  const room = new VoiceRoom()
  const joined = expect(room.connect('token')).rejects.toThrow('left before')
  // Marks the visit as over at once. The join sees that after loading the SDK and throws instead
  // of creating a room.
  await room.disconnect()
  await joined
  // The gate is shared by all fake rooms, so the later tests need an open one.
  FakeRoom.gate = Promise.resolve()
})

it('keeps the audio session for a recording that started before the room was left', async () => {
  const [room, recording] = [new VoiceRoom(), {}]
  await room.connect('token')
  holdSound(recording)
  // Forgets the calls made while joining, so that the check below covers only the leaving.
  jest.mocked(enterAudioMode).mockClear()
  await room.disconnect()
  expect(enterAudioMode).not.toHaveBeenCalled()

  await releaseSound(recording)
  expect(enterAudioMode).toHaveBeenLastCalledWith('idle')
})

it('keeps the voice of a tutor that replaces another one, and notices a tutor that returns', async () => {
  const room = new VoiceRoom()
  await room.connect('token')
  const { voice, agent, remoteParticipants } = FakeRoom.current
  // A copy is a different object, and the room compares tracks by identity.
  const newVoice = { ...voice }
  FakeRoom.current.emit(RoomEvent.TrackSubscribed, newVoice, {})
  FakeRoom.current.emit(RoomEvent.TrackUnsubscribed, voice)
  expect(room.state.getState().agentAudioTrack).toBe(newVoice)

  remoteParticipants.clear()
  FakeRoom.current.emit(RoomEvent.ParticipantDisconnected)
  // The room waits one microtask before it looks for a missing tutor, so the test must do the
  // same.
  await Promise.resolve()
  expect(room.state.getState().disconnectReason).toBe('UNKNOWN_REASON')
  remoteParticipants.set('agent', agent)
  FakeRoom.current.emit(RoomEvent.ParticipantConnected)
  expect(room.state.getState().disconnectReason).toBeUndefined()
})

it('can answer a message that arrives while the room is still connecting', async () => {
  const room = new VoiceRoom()
  // `sendData` drops messages until the room is connected. The answer gets out only because
  // received data is held back until then.
  room.onData(() => room.sendData('start_onboarding_conversation'))
  FakeRoom.greeting = 'session_initialized'
  await room.connect('token')
  expect(FakeRoom.sent).toEqual(['start_onboarding_conversation'])
})
