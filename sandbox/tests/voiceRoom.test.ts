import { type RoomTransport, type Visit, VoiceRoom } from '../room/VoiceRoom'

jest.useFakeTimers()

it('closes a room once, after a minute without its learner', () => {
  const transport = { enter: jest.fn(), close: jest.fn() }
  const onClosed = jest.fn()
  const room = new VoiceRoom(1, () => transport as unknown as RoomTransport, onClosed)
  const visit = { visitId: 'visit' } as Visit
  room.enter(visit)
  room.onLearnerReady(visit.visitId)
  room.enter(visit) // a real server resumes the connection, and reports nothing
  jest.advanceTimersByTime(10 * 60_000)
  expect(onClosed).not.toHaveBeenCalled()

  room.onLearnerGone()
  jest.advanceTimersByTime(60_000)
  room.delete() // by the tutor, some time after the end of the talk
  expect(transport.close).toHaveBeenCalledTimes(1)
  expect(onClosed).toHaveBeenCalledTimes(1)
})
