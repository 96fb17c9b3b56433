/*
 * Runs the real `CoachEngine` against a fake voice room and fake timers, and checks how it reacts
 * to a lost connection, early closing and failed loading. The helpers play the coach's part: they
 * send its messages and collect what the app answers. Order matters, since a practice listens only
 * after the session is initialized and the prompt has finished playing. Results are read from the
 * messages sent, the rooms joined and the phase in the shell store.
 */
import { act, render } from '@testing-library/react'
import { ConnectionState, DisconnectReason, RoomEvent } from 'livekit-client'
import { createPractice } from '@/core/api/conversations'
import { generateVocabPractice } from '@/core/api/vocabulary'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { FakeRoom } from '@/voice/testing/FakeRoom'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { CoachEngine } from './CoachEngine'

// These two modules are mocked automatically, so their functions return nothing useful until
// `beforeEach` gives them results.
jest.mock('@/core/api/conversations')
jest.mock('@/core/api/vocabulary')
jest.mock('@/voice/room/checkMicrophonePermission', () => ({ checkMicrophonePermission: async () => true }))
jest.mock('@/platform/sound/voiceRoomSdk', () => jest.requireActual('@/voice/testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/sound/trackProcessors', () => ({ watchAudio: async () => () => {} }))

/**
 * The async variant also lets promises settle between the timers, and `act` applies the React
 * updates that follow.
 */
const letPass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

/** Lets `event` happen and returns the messages that the app then sends to the coach. */
async function messagesAfter(event: () => void, milliseconds = 1000) {
  // `FakeRoom.sent` keeps growing across tests, so only messages after this position count. A
  // message is a name, a space and its data, and only the name is returned: `play_prompt {...}`
  // becomes `play_prompt`.
  const earlier = FakeRoom.sent.length
  await act(async () => event())
  await letPass(milliseconds)
  return FakeRoom.sent.slice(earlier).map((message) => message.split(' ')[0])
}

const coachIsReady = () => FakeRoom.current.agentSends('session_initialized')

/**
 * Reports the end of the latest prompt. The id is taken from the app's own message, so that the
 * answer belongs to the evaluation the app is waiting for.
 */
function coachFinishesPrompt() {
  const prompt = FakeRoom.sent.findLast((message) => message.startsWith('play_prompt')) ?? ''
  const { evaluationId } = JSON.parse(prompt.slice('play_prompt '.length))
  FakeRoom.current.agentSends('prompt_playback_complete', { evaluationId })
}

// The stores and `FakeRoom.joined` are shared by the tests, so they are set again here. There is
// one word and one exercise, which means that a single `nextExercise` ends the round. The phase
// must return to `open`, because some tests close the practice.
beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockReturnValue()
  FakeRoom.joined.length = 0
  const word = { id: 1, text: 'queso', mastered: false } as VocabItem
  jest.mocked(generateVocabPractice).mockResolvedValue([{ type: 'repeat', data: {}, vocab: word }])
  jest.mocked(createPractice).mockResolvedValue({ token: 'room' } as never)
  useUserVocabStore.setState({ vocab: [word], practiceVocab: [word] })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 1, goal: '', is_active: true }] })
  usePracticeShellStore.setState({ phase: 'open' })
})

/** Starts a practice in which the coach is waiting for the learner's answer. */
async function startListening() {
  // The engine first needs time to load the exercise and join the room. Only then can the coach
  // report that it is ready.
  const view = render(<CoachEngine />)
  await letPass(100)
  expect(await messagesAfter(coachIsReady)).toContain('play_prompt')
  expect(await messagesAfter(coachFinishesPrompt)).toContain('start_evaluation')
  return view
}

it('asks for the word again when the room has reconnected, because the coach may have missed the answer', async () => {
  const { unmount } = await startListening()
  // The connection returns after 100 ms of fake time, well within the 1000 ms for which
  // `messagesAfter` waits.
  const reconnect = () => {
    FakeRoom.current.emit(RoomEvent.ConnectionStateChanged, ConnectionState.Reconnecting)
    setTimeout(() => FakeRoom.current.emit(RoomEvent.Reconnected), 100)
  }
  expect(await messagesAfter(reconnect)).toContain('play_prompt')
  expect(await messagesAfter(coachFinishesPrompt)).toContain('start_evaluation')
  unmount()
})

it('closes the practice if the room is lost, but not while the learner reads the results', async () => {
  const { unmount } = await startListening()
  // Moving past the only exercise ends the round, and the engine then leaves the room by itself.
  // That disconnect must not be taken for a loss, so the phase stays `open`.
  await act(async () => usePracticeSessionStore.getState().controller?.nextExercise())
  await letPass(1000)
  expect(usePracticeShellStore.getState().phase).toBe('open')
  unmount()

  // The same setup again, but now the room is lost in the middle of an exercise, which has to
  // close the practice.
  const second = await startListening()
  await messagesAfter(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  expect(usePracticeShellStore.getState().phase).toBe('closed')
  second.unmount()
})

it('joins no room after the practice has closed', async () => {
  // Holds back the server's reply, so that the component can be unmounted while the request is
  // still running.
  const created = Promise.withResolvers<never>()
  jest.mocked(createPractice).mockReturnValue(created.promise)
  const { unmount } = render(<CoachEngine />)
  await letPass(100)
  unmount()
  await act(async () => created.resolve({ token: 'late' } as never))
  // Gives a late join the time to happen. Without this wait, the check could pass too early.
  await letPass(100)
  expect(FakeRoom.joined).toEqual([])
})

// In both cases loading fails after the engine has been unmounted. The failure handler reads the
// mode from the store at that moment, so the mode alone decides whether the practice closes.
it.each([
  ['closes the practice if the exercises could not be generated', VOCAB_PRACTICE_TYPES.PRACTICE, 'closed'],
  ['lets Quick Review continue if the learner has switched to it before that', VOCAB_PRACTICE_TYPES.REVIEW, 'open'],
] as const)('%s', async (_, modeAtFailure, phase) => {
  const exercises = Promise.withResolvers<never>()
  jest.mocked(generateVocabPractice).mockReturnValue(exercises.promise)
  const { unmount } = render(<CoachEngine />)
  await letPass(100)
  unmount()
  usePracticeSessionStore.getState().setMode(modeAtFailure)
  await act(async () => exercises.reject(new Error('The server is too slow')))
  await letPass(1000)
  expect(usePracticeShellStore.getState().phase).toBe(phase)
})
