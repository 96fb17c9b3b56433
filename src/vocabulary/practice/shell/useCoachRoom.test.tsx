/*
 * Plays the coach's side of a practice against the real `CoachEngine`, with a fake room and mocked
 * requests, to see how the app recovers from interruptions. `startListening` brings the recovery
 * tests to the same point: the coach is ready, the prompt has ended and the evaluation has begun.
 * From there a test triggers an event and checks what the app sends, which rooms it joins or
 * whether the practice stays open. Time is faked, so retries and timeouts run when a test advances
 * the clock.
 */
import { act, render } from '@testing-library/react'
import { ConnectionState, DisconnectReason, RoomEvent } from 'livekit-client'
import { createPractice } from '@/core/api/conversations'
import { generateVocabPractice } from '@/core/api/vocabulary'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { audioEvents } from '@/platform/audioEvents'
import { FakeRoom } from '@/voice/testing/FakeRoom'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { CoachEngine } from './CoachEngine'

jest.mock('@/core/api/conversations')
jest.mock('@/core/api/vocabulary')
jest.mock('@/voice/checkMicrophonePermission', () => ({ checkMicrophonePermission: async () => true }))
jest.mock('@/platform/voiceRoomSdk', () => jest.requireActual('@/voice/testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/trackProcessors', () => ({ watchAudio: async () => () => {} }))

const letPass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

/** Lets `event` happen and returns the messages that the app then sends to the coach. */
async function messagesAfter(event: () => void, milliseconds = 1000) {
  // `sent` goes on growing during a test, so the new messages are the ones from this index on.
  const earlier = FakeRoom.sent.length
  await act(async () => event())
  await letPass(milliseconds)
  return FakeRoom.sent.slice(earlier).map((message) => message.split(' ')[0])
}

const coachIsReady = () => FakeRoom.current.agentSends('session_initialized')

function coachFinishesPrompt() {
  const prompt = FakeRoom.sent.findLast((message) => message.startsWith('play_prompt')) ?? ''
  // The reply has to carry the id of the latest prompt, because `usePromptGuard` ignores the end
  // of a different one.
  const { evaluationId } = JSON.parse(prompt.slice('play_prompt '.length))
  FakeRoom.current.agentSends('prompt_playback_complete', { evaluationId })
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockReturnValue()
  // The list is shared by all tests here, so it is emptied in place before each.
  FakeRoom.joined.length = 0
  const word = { id: 1, text: 'queso', mastered: false } as VocabItem
  // A single exercise, so skipping it ends the round.
  jest.mocked(generateVocabPractice).mockResolvedValue([{ type: 'repeat', data: {}, vocab: word }])
  // Counts the successful requests, so that the token tells which room was joined.
  let rooms = 0
  jest.mocked(createPractice).mockImplementation(async () => ({ token: `room ${++rooms}` }) as never)
  useUserVocabStore.setState({ vocab: [word], practiceVocab: [word] })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
  usePracticeShellStore.setState({ phase: 'open' })
})

/** Starts a practice in which the coach is waiting for the learner's answer. */
async function startListening() {
  const view = render(<CoachEngine />)
  await letPass(100)
  expect(await messagesAfter(coachIsReady)).toContain('play_prompt')
  expect(await messagesAfter(coachFinishesPrompt)).toContain('start_evaluation')
  return view
}

it('asks for the word again after a phone call that has cut the connection', async () => {
  const { unmount } = await startListening()
  act(() => void audioEvents.emit('onAudioInterruption', { type: 'began', shouldResume: false }))
  // A minute passes without a second room, since the app waits for the end of the call before it
  // reconnects.
  await messagesAfter(() => FakeRoom.current.lose(DisconnectReason.UNKNOWN_REASON), 60_000)
  expect(FakeRoom.joined).toHaveLength(1)

  // Rejects the first attempt and so forces a retry. The rejection bypasses the counter in
  // `beforeEach`, which is why the room joined next is "room 2" and not "room 3".
  jest.mocked(createPractice).mockRejectedValueOnce(new Error('The phone is still offline'))
  await messagesAfter(() => audioEvents.emit('onAudioInterruption', { type: 'ended', shouldResume: true }), 3000)
  expect(FakeRoom.current.token).toBe('room 2')
  expect(await messagesAfter(coachIsReady)).toContain('play_prompt')
  expect(usePracticeShellStore.getState().phase).toBe('open')
  unmount()
})

it.each([
  [
    'the room has reconnected, because the coach may have missed the answer',
    () => {
      FakeRoom.current.emit(RoomEvent.ConnectionStateChanged, ConnectionState.Reconnecting)
      setTimeout(() => FakeRoom.current.emit(RoomEvent.Reconnected), 100)
    },
  ],
  ['a new coach has joined, who does not know the word', coachIsReady],
])('asks for the word again when %s', async (_, event) => {
  const { unmount } = await startListening()
  expect(await messagesAfter(event)).toContain('play_prompt')
  expect(await messagesAfter(coachFinishesPrompt)).toContain('start_evaluation')
  // Both events happen inside the same room, so no new one may be joined.
  expect(FakeRoom.joined).toHaveLength(1)
  unmount()
})

it('closes the practice if the coach cannot be reached again', async () => {
  const { unmount } = await startListening()
  jest.mocked(createPractice).mockRejectedValue(new Error('Offline'))
  // Ten seconds cover the failed attempts and the closing, so the phase is already "closed" and
  // not "closing".
  await messagesAfter(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN), 10_000)
  expect(usePracticeShellStore.getState().phase).toBe('closed')
  unmount()
})

it.each([
  { case: 'joins no room', respond: async () => ({ token: 'late' }) as never },
  { case: 'shows the results despite a connection error', respond: () => Promise.reject(new Error('Offline')) },
])('$case if the last word is skipped while the coach is called again', async ({ respond }) => {
  const { unmount } = await startListening()
  const created = Promise.withResolvers<never>()
  // Keeps the second request pending, so that the word can be skipped in the middle of the call.
  jest.mocked(createPractice).mockReturnValue(created.promise)
  await messagesAfter(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  await act(async () => usePracticeSessionStore.getState().controller?.nextExercise())
  // `respond` runs just now, because a rejected promise made earlier would have no handler yet.
  // Resolving with that promise makes `created` reject as well.
  await messagesAfter(() => created.resolve(respond()), 10_000)
  expect(FakeRoom.joined).toHaveLength(1)
  // The round is over, so a late token or an error must not close the practice and take the
  // results away.
  expect(usePracticeShellStore.getState().phase).toBe('open')
  unmount()
})

it('joins no room after the practice has closed', async () => {
  const created = Promise.withResolvers<never>()
  jest.mocked(createPractice).mockReturnValue(created.promise)
  const { unmount } = render(<CoachEngine />)
  await letPass(100)
  unmount()
  await act(async () => created.resolve({ token: 'late' } as never))
  await letPass(100)
  expect(FakeRoom.joined).toEqual([])
})
